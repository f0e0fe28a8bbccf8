// Six goods a level, one for each slot. Pets and treasures want them first: the last five levels are for what piles up behind those, most
// of it herbs and wood.
const early = [10, 40, 120, 350, 900].map(count => range(1, 6).map(() => count));
const late = [6000, 9000, 13000, 17000, 22000].map(count => [1, 1, 2, 2, 4, 4].map(part => count / part));
[...early, ...late].forEach((needItemValue, i) => {
  const level = i + 1;
  row({
    id: level, type: 1, enchantLevel: level, needItemType: range(211, 216), needItemValue,
    ...bonuses(range(0, 5).map(slot => [`${main[slot % 3]} %`, 0.01 * level]), 'needItem'),
    ...bonuses([['damage %', 0.01 * level]]),
  });
});
