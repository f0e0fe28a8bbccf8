// Six goods a level, one for each slot. Pets and treasures want them first: each hero's last levels are for what piles up behind those,
// most of it herbs and wood.
const same = [10, 40, 120, 350, 900].map(count => range(1, 6).map(() => count));
[...same, [7000, 7000, 3500, 3500, 1800, 1800], [18000, 18000, 9000, 9000, 4500, 4500]].forEach((needItemValue, i) => {
  const level = i + 1;
  row({
    id: level, type: 1, enchantLevel: level, needItemType: range(211, 216), needItemValue,
    ...bonuses(range(0, 5).map(slot => [`${main[slot % 3]} %`, 0.01 * level]), 'needItem'),
    ...bonuses([['damage %', 0.01 * level]]),
  });
});
