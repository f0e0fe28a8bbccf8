// The goals of each mission, as type, condition and value.
const goals = {
  1: [[Goal.equipmentLevelUps, 0, 5], [Goal.skillUses, 0, 30], [Goal.playMinutes, 0, 20], [Goal.adsWatched, 0, 1]],
  2: [[Goal.clearStage, 3, 1], [Goal.clearStage, 6, 1], [Goal.upgradeLevel, 1, 20], [Goal.skillsLearned, 0, 3], [Goal.summons, 0, 10]],
  3: [[Goal.loginDays, 0, 1], [Goal.playMinutes, 0, 30], [Goal.equipmentLevelUps, 0, 10], [Goal.summons, 0, 10]],
  4: [[Goal.kills, 0, 500], [Goal.skillUses, 0, 100], [Goal.playMinutes, 0, 60], [Goal.summons, 0, 20]],
  5: [[Goal.upgradeLevel, 1, 30], [Goal.upgradeLevel, 2, 30], [Goal.equipmentLevelUps, 0, 50], [Goal.clearStage, 12, 1]],
  6: [[Goal.skillLevelUps, 0, 50], [Goal.skillFameUps, 0, 2], [Goal.skillsLearned, 0, 6], [Goal.skillUses, 0, 300]],
  7: [[Goal.kills, 0, 300], [Goal.equipmentLevelUps, 0, 20], [Goal.skillUses, 0, 50], [Goal.skillLevelUps, 0, 5]],
  8: [[Goal.kills, 0, 600], [Goal.skillLevelUps, 0, 20], [Goal.summons, 0, 10], [Goal.equipmentLevelUps, 0, 40]],
};
/**
 * Matched to the goals by position, so a mission may list five at most: a sixth would find no
 * prize, and spreading undefined into the call throws. The festival mission doesn't use this list.
 */
const prizes = [[Item.gems, 30], [Item.weaponTicket, 2], [Item.armourTicket, 2], [Item.redStone, 5], [Item.skillTicket, 2]];
/**
 * A string, because Object.entries gives the keys as strings and the strict comparison below would
 * never match a number.
 */
const festivalMission = '4';
for (const [missionId, list] of Object.entries(goals)) {
  // Multiplying turns the key into a number, so the goals of mission 2 get the ids 200 to 204. The
  // closing row takes 299, which leaves room for 99 goals before the ids meet.
  list.forEach(([criteriaType, criteriaCondition, criteriaValue], i) => row({
    id: missionId * 100 + i, missionId: +missionId, criteriaType, criteriaCondition, criteriaValue,
    ...reward(...(missionId === festivalMission ? [Item.festivalCoin, 30] : prizes[i])),
  }));
  // The last one stands for all the others
  row({ id: missionId * 100 + 99, missionId: +missionId, criteriaType: 0, criteriaCondition: 0, complete: 1, ...reward(Item.gems, 100) });
}
