let id = 0;
const box = (groupId, lines) =>
  lines.forEach(([itemId, itemValue, cells]) => row({ id: ++id, groupId, itemId, itemValue, itemSeed: 1, ...cells }));

// Choices
box(1, [
  [Item.gold, 5000], [Item.skillDust, 100], [Item.relicDust, 100], [Item.expScroll, 200], [Item.herbs, 20], [Item.wood, 20],
  [Item.crystal, 20],
]);
box(2, table('CharacterSkill').filter(skill => +skill.category === 1).map(skill => [5000 + +skill.id, 5, +skill.needSkillBonusLevel > 0 && {
  warningType: 1, warningValue: skill.needSkillBonusLevel,
  warningLanguage: text('Your skill bonus level is too low to learn this skill yet. Take the book anyway?'),
}]));
// The rattling box, which shows its near misses beside what was won
const nearMisses = [
  [Item.gems, 1000], [Item.skillEssence, 100], [Item.limitBreakCore, 10], [Item.cloth, 50], [Item.redStone, 100],
  [Item.ringTicket, 10],
];
const prizes = [
  [Item.gold, 1000], [Item.gold, 2000], [Item.skillDust, 50], [Item.relicDust, 50], [Item.expScroll, 50], [Item.traitPoints, 20],
  [Item.herbs, 10], [Item.wood, 10], [Item.crystal, 10], [Item.feather, 10], [Item.ore, 10], [Item.courage, 5], [Item.weaponTicket, 1],
  [Item.armourTicket, 1], [Item.beltTicket, 1],
];
box(3, [...nearMisses.map(line => [...line, { fakeFlag: 1 }]), ...prizes]);
