// Permanent bonuses. Later marks need earlier ones.
const marks = ['attack %', 'health %', 'defence %', 'gold %', 'critical damage +', 'boss damage %', 'experience %', 'skill damage +'];
// The first three marks open at level 14 and name no other mark. The fourth opens at 16 and names
// mark 1, with the value 3.
marks.forEach((what, i) => row({
  id: i + 1, keepMarktype: i + 1, needCharacterLevel: Math.max(14, i * 5 + 1), needkeepMark: i > 2 ? [i - 2, 3] : [], hidden: i > 5 ? 1 : undefined,
  ...bonuses([[what, what === 'skill damage +' ? 0.03 : 0.01]]), needItem: markItem(i + 1), maxLevel: 20,
}));
