// Six goods a level, one for each slot. Pets and treasures want them first: each hero's last levels are for what piles up behind those.
[10, 40, 120, 350, 900].forEach((count, i) => {
  const level = i + 1;
  row({
    id: level, type: 1, enchantLevel: level, needItemType: range(211, 216), needItemValue: range(1, 6).map(() => count),
    ...bonuses(range(0, 5).map(slot => [`${main[slot % 3]} %`, 0.01 * level]), 'needItem'),
    ...bonuses([['damage %', 0.01 * level]]),
  });
});
