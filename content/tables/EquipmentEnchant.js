// Success falls from 10000 at level 1 to 2400 at level 20, so the floor of 2000 is not reached.
for (const level of range(1, 20)) {
  row({
    id: level, enchantType: 1, enchantLevel: level,
    ...cost(Item.gold, 100 * worth(2 * level), Item.ore, level + dropPrice(0.012, 20, level)),
    successRate: Math.max(2000, 10000 - 400 * (level - 1)), multiplyValue: level,
  });
}
