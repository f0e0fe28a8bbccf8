// The skills that players collect: twelve active and six passive ones, each as name, icon, element and grade.
const Active = 1, Passive = 2;
/**
 * A skill's place sets its numbers: Lantern Slash is id 1 and skillId 1001. A line put in between
 * renumbers all that follow, so new ones belong at the end.
 */
const active = [
  ['Lantern Slash', 'skill-slash', 1, 1],
  ['Spark Shower', 'skill-star', 1, 2],
  ['Frost Nap', 'skill-ice', 2, 1],
  ['Cold Shoulder', 'skill-quake', 2, 2],
  ['Thunder Clap', 'skill-lightning', 3, 2],
  ['Come Closer', 'skill-wind', 4, 2],
  ['Sour Berries', 'skill-poison', 4, 1],
  ['Leap of Faith', 'skill-haste', 4, 3],
  ['Warm Soup', 'skill-heal', 1, 1],
  ['Borrowed Door', 'skill-shield', 2, 2],
  ['Marching Song', 'skill-rage', 3, 3],
  ['Two of Me', 'skill-call', 3, 4],
];
const passive = [
  ['Second Breakfast', 'skill-mana', 4, 1],
  ['Stubborn', 'skill-thorns', 2, 1],
  ['Static Hair', 'skill-stun', 3, 2],
  ['Deep Pockets', 'skill-pockets', 1, 2],
  ['Eye for Detail', 'skill-arrows', 2, 3],
  ['Last Matchstick', 'skill-flame', 1, 4],
];
/**
 * Elements count from 1, so the first entry only fills place 0: element 2 picks 'skill-sky'.
 */
const rims = ['', 'coral', 'sky', 'violet', 'teal'];
/**
 * Grade counts for active skills only: Two of Me, of grade 4, gets needSkillBonusLevel 3, Last
 * Matchstick of the same grade gets 0. The price is one item of the skill's own, 5001 for id 1.
 */
const add = (id, category, skillId, [name, image, element, grade]) => row({
  id, category, skillId, order: id, name: text(name), skillGrade: grade, ...icon(image), ...ui(`skill-${rims[element]}`, 'backGround'),
  ...cost(5000 + id, 1), needSkillBonusLevel: category === Active && grade === 4 ? 3 : 0,
  isFlashing: category === Active && grade > 2 ? 1 : undefined,
  levelUpType: category, fameUpType: id,
  skillLimitBreakUpType: category === Active ? 1 : 0, skillLimitBreakLevelType: category === Active ? 1 : 0,
  ...(category === Passive
    ? { randomOptionHaveEffectType: 2, randomOptionOpenCondition: [1, 3, 5], randomOptionPriceType: 2, randomOptionRandomType: 2 }
    : {}),
});
active.forEach((skill, i) => add(i + 1, Active, 1001 + i, skill));
// The 13 follows the twelve active skills and must grow with them: a thirteenth would take the
// same id.
passive.forEach((skill, i) => add(i + 13, Passive, 2001 + i, skill));
