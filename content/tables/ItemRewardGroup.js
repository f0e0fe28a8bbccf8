/**
 * Fills three reward groups: a choice of materials and tickets, the skill books, and the rattling
 * box. Each call of box() appends its lines under one group number, while the row id runs on
 * across the groups.
 */
let id = 0;
const box = (groupId, lines) =>
  lines.forEach(([itemId, itemValue, cells]) => row({ id: ++id, groupId, itemId, itemValue, itemSeed: 1, ...cells }));

// Choices
box(1, [
  [Item.weaponTicket, 5], [Item.skillTicket, 3], [Item.redStone, 20], [Item.skillEssence, 250], [Item.herbs, 400], [Item.wood, 400],
  [Item.crystal, 400],
]);
// The book of skill 12 is item 5012. A skill that needs no bonus level leaves false as the third
// element, and spreading false adds no cells.
box(2, table('CharacterSkill').filter(skill => +skill.category === 1).map(skill => [5000 + +skill.id, 5, +skill.needSkillBonusLevel > 0 && {
  warningType: 1, warningValue: skill.needSkillBonusLevel,
  warningLanguage: text('Your skill bonus level is too low to learn this skill yet. Take the book anyway?'),
}]));
// The rattling box, which shows its near misses beside what was won
const nearMisses = [
  [Item.gems, 1000], [Item.skillEssence, 1000], [Item.limitBreakCore, 10], [Item.cloth, 5000], [Item.redStone, 100],
  [Item.ringTicket, 10],
];
const prizes = [
  [Item.skillEssence, 400], [Item.redStone, 20], [Item.cloth, 1500], [Item.skillTicket, 3], [Item.petTicket, 2], [Item.traitPoints, 1000],
  [Item.herbs, 400], [Item.wood, 400], [Item.crystal, 500], [Item.feather, 500], [Item.ore, 400], [Item.courage, 200],
  [Item.weaponTicket, 7], [Item.armourTicket, 7], [Item.beltTicket, 7],
];
// The flag marks the near misses alone; the prizes go in without extra cells.
box(3, [...nearMisses.map(line => [...line, { fakeFlag: 1 }]), ...prizes]);
