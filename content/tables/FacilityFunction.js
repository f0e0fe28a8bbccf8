const [first, gain] = growing(0.02, 3, 10);
for (const [facilityType, stats] of [[11, ['attack x']], [12, ['health x', 'defence x']]]) {
  for (const level of range(1, 10)) {
    row({
      id: facilityType * 100 + level, facilityType, level,
      ...(level > 1 ? cost(Item.townCoin, 100 * 2.75 ** (level - 2), Item.crystal, dropPrice(0.042, 10, level)) : {}),
      ...bonuses(stats.map(stat => [stat, first + gain * (level - 1)])),
    });
  }
}
