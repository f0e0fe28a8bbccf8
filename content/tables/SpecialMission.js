// Mission passes: a row of free rewards, and a premium row for whoever has bought the pass's key in the shop.
const free = [[Item.gems, 50], [Item.armourTicket, 3], [Item.weaponTicket, 3], [Item.redStone, 5]];
/**
 * Needs four entries, as free does, since pass picks from both with i % 4.
 */
const premium = [[Item.gems, 200], [Item.skillEssence, 200], [Item.skillTicket, 10], [Item.redStone, 10]];
/**
 * The length of criteriaValue sets the number of steps, and all four reward lists are mapped from
 * it, so they stay equally long. Rewards repeat after four steps: the fifth pays 50 gems again, or
 * 200 in the premium row.
 */
const pass = (id, name, goal, criteriaType, criteriaValue, cells) => row({
  id, order: id, buttonName: text(name), description: text(goal), ...icon('trophy'), criteriaType, criteriaCondition: 0, criteriaValue,
  rewardItemType: criteriaValue.map((_, i) => free[i % 4][0]), rewardItemValue: criteriaValue.map((_, i) => free[i % 4][1]),
  premiumRewardItemType: criteriaValue.map((_, i) => premium[i % 4][0]),
  premiumRewardItemValue: criteriaValue.map((_, i) => premium[i % 4][1]),
  ...cells,
});
const roads = { group: 1, groupName: text('Long roads') };
const habits = { group: 2, groupName: text('Good habits') };

pass(1, 'The road up', 'Reach team level {0}', Goal.teamLevel, range(1, 15).map(i => i * 5), { ...roads, stepGroup: 1, step: 1 });
// Goes on where pass 1 ends at 75: goals 80 to 150, within the 160 levels of TeamLevel.js.
pass(2, 'The road further up', 'Reach team level {0}', Goal.teamLevel, range(1, 15).map(i => 75 + i * 5), {
  ...roads, stepGroup: 1, step: 2,
});
pass(3, 'The road onward', 'Clear stage {1}-{0}', Goal.stagesCleared, range(1, 16).map(i => i * 3), { ...roads, step: 1 });
// Squares widen the gaps: 1000, 4000, 9000 and at last 144000.
pass(4, 'The hunt', 'Defeat {0:N0} monsters', Goal.kills, range(1, 12).map(i => i * i * 1000), { ...habits, step: 1 });
pass(5, 'The regular', 'Log in on {0} days', Goal.loginDays, range(1, 10).map(i => i * 3), { ...habits, step: 1 });
