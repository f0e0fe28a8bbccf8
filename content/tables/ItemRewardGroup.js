let id = 0;
const box = (groupId, lines) => lines.forEach(([itemId, itemValue, cells]) => row({ id: ++id, groupId, itemId, itemValue, itemSeed: 1, ...cells }));

// Choices
box(1, [[1, 5000], [21, 100], [26, 100], [5, 200], [211, 20], [212, 20], [213, 20]]);
box(2, table('CharacterSkill').filter(skill => +skill.category === 1).map(skill => [5000 + +skill.id, 5, +skill.needSkillBonusLevel > 0 && {
  warningType: 1, warningValue: skill.needSkillBonusLevel,
  warningLanguage: text('Your skill bonus level is too low to learn this skill yet. Take the book anyway?'),
}]));
// The rattling box, with a few near misses that make it rattle
box(3, [
  ...[[2, 1000], [22, 100], [25, 10], [36, 50], [31, 100], [144, 10]].map(line => [...line, { fakeFlag: 1 }]),
  [1, 1000], [1, 2000], [21, 50], [26, 50], [5, 50], [24, 20], [211, 10], [212, 10], [213, 10], [214, 10], [215, 10], [216, 5],
  [141, 1], [142, 1], [143, 1],
]);
