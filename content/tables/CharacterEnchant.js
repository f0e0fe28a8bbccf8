// Six goods a level, one for each slot.
for (const level of range(1, 5)) {
  row({
    id: level, type: 1, enchantLevel: level, needItemType: range(211, 216),
    ...bonuses(range(0, 5).map(slot => [`${main[slot % 3]} %`, 0.01 * level]), 'needItem'),
    ...bonuses([['damage %', 0.01 * level]]),
  });
}
