// Points: the levels of all owned pieces, for rings the enchant levels.
const names = { 1: 'Armoury, level {0}', 2: 'Wardrobe, level {0}', 3: 'Belt collection, level {0}', 4: 'Ring box, level {0}' };
const bonusKinds = { 1: 'attack %', 2: 'health %', 3: 'defence %', 4: 'finds %' };
for (const slot of range(1, 4)) {
  for (const level of range(1, 5)) {
    row({
      id: slot * 10 + level, slot, name: text(names[slot]), level, checkType: slot === 4 ? 2 : 1,
      needEXPValue: (slot === 4 ? 8 : 40) * level * level, ...bonuses([[bonusKinds[slot], 0.01 * (level - 1)]]),
    });
  }
}
