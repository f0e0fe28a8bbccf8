// Daily goals, goals that repeat for ever, ladders, and the first seven days.
const Day = 1, Repetition = 2, StepUp = 3, Week = 4;
/**
 * The id also serves as order and, unless cells say otherwise, as a step group with a single step.
 * Cells are spread last so that a ladder can put its own group and step over these.
 */
const add = (id, category, criteriaType, criteriaCondition, criteriaValue, [item, count], cells) => row({
  id, order: id, category, criteriaType, criteriaCondition, criteriaValue, ...reward(item, count), stepGroup: id, step: 1, ...cells,
});

// Ids follow the position, 101 to 107, so a goal put in the middle would shift the ids of those
// after it.
[
  [Goal.loginDays, 1, [Item.gems, 30]],
  [Goal.adsWatched, 1, [Item.gems, 20]],
  [Goal.equipmentLevelUps, 5, [Item.ringTicket, 1]],
  [Goal.kills, 1000, [Item.skillEssence, 30]],
  [Goal.skillUses, 50, [Item.traitPoints, 50]],
  [Goal.playMinutes, 30, [Item.lanterns, 30]],
  [Goal.summons, 1, [Item.weaponTicket, 1]],
].forEach(([type, value, prize], i) => add(101 + i, Day, type, 0, value, prize, { replay: 1 }));

[
  [Goal.kills, 500, [Item.redStone, 1]],
  [Goal.skillUses, 200, [Item.festivalCoin, 2]],
  [Goal.equipmentLevelUps, 50, [Item.gems, 20]],
  [Goal.skillLevelUps, 50, [Item.skillEssence, 2]],
  [Goal.playMinutes, 60, [Item.gems, 30]],
].forEach(([type, value, prize], i) => add(201 + i, Repetition, type, 0, value, prize, { repetition: 1 }));

// Ladders: each step asks for more of the same, since the count goes on from step to step
const ladder = (group, type, condition, values, item, count) => values.forEach((value, i) =>
  add(group * 10 + i, StepUp, type, condition, value, [item, count * (i + 1)], { stepGroup: group, step: i + 1 }));
// Group 31 makes the ids 310 to 314, so a ladder has room for ten steps before it runs into the
// next group's ids. The prize grows with the step: 50, 100, 150, 200 and 250 gems.
ladder(31, Goal.teamLevel, 0, [5, 20, 50, 100, 150], Item.gems, 50);
ladder(32, Goal.stagesCleared, 0, [6, 12, 18, 24, 30, 36, 42, 48], Item.gems, 100);
ladder(33, Goal.skillsLearned, 0, [3, 6, 10, 15, 18], Item.skillTicket, 5);
ladder(34, Goal.weaponsOfGrade, 3, [1, 5, 20], Item.weaponTicket, 5);
ladder(35, Goal.armourOfGrade, 3, [1, 5, 20], Item.armourTicket, 5);
ladder(36, Goal.townLevel, 0, [2, 3, 4, 5], Item.townCoin, 100);
ladder(37, Goal.legendsOwned, 0, [1, 3, 6], Item.cloth, 500);
ladder(38, Goal.petLevelUps, 0, [5, 20, 50], Item.petTicket, 5);

// Seven days of four goals, each as type, condition and value. Whoever reaches them all gets a legend's cloth
const days = [
  [[Goal.upgradeLevel, 1, 10], [Goal.equipmentLevelUps, 0, 10], [Goal.skillsLearned, 0, 2], [Goal.clearStage, 6, 1]],
  [[Goal.upgradeLevel, 2, 20], [Goal.skillLevelUps, 0, 10], [Goal.summons, 0, 10], [Goal.clearStage, 9, 1]],
  [[Goal.upgradeLevel, 3, 20], [Goal.equipmentLevelUps, 0, 40], [Goal.skillsLearned, 0, 5], [Goal.clearStage, 12, 1]],
  [[Goal.teamLevel, 0, 40], [Goal.skillLevelUps, 0, 40], [Goal.townLevel, 0, 2], [Goal.clearStage, 15, 1]],
  [[Goal.teamLevel, 0, 60], [Goal.petLevelUps, 0, 5], [Goal.skillsLearned, 0, 8], [Goal.clearStage, 18, 1]],
  [[Goal.teamLevel, 0, 80], [Goal.equipmentLevelUps, 0, 100], [Goal.patternMerges, 0, 1], [Goal.clearStage, 21, 1]],
  [[Goal.teamLevel, 0, 100], [Goal.skillLevelUps, 0, 100], [Goal.markEnchants, 0, 5], [Goal.clearStage, 24, 1]],
];
/**
 * One prize for each place in a day. A fifth goal would find none here, and add would throw when
 * it takes the prize apart.
 */
const dayPrizes = [[Item.gems, 50], [Item.skillTicket, 3], [Item.armourTicket, 3], [Item.weaponTicket, 5]];
// Ids hold day and place: 4010 to 4013 on the first day, 4070 to 4073 on the seventh. The prize
// for completing everything is written once, on the very first row.
days.forEach((goals, i) => goals.forEach(([type, condition, value], j) =>
  add(4000 + (i + 1) * 10 + j, Week, type, condition, value, dayPrizes[j], {
    day: i + 1, ...(i === 0 && j === 0 ? { completeRewardItemType: Item.cloth, completeRewardItemValue: 3000 } : {}),
  })));
