const [first, gain] = growing(0.02, 3, 10);
for (const [facilityType, stats] of [[11, ['attack x']], [12, ['health x', 'defence x']]]) {
  for (const level of range(1, 20)) {
    // When the tenth is built, the town earns the same every day. From there on a level costs a tenth more than the one before.
    const [early, later] = [Math.min(level, 10), 1.1 ** Math.max(level - 10, 0)];
    row({
      id: facilityType * 100 + level, facilityType, level,
      ...(level > 1 ? cost(Item.townCoin, 100 * 2.75 ** (early - 2) * later, Item.crystal, dropPrice(0.042, 10, early) * later) : {}),
      ...bonuses(stats.map(stat => [stat, first + gain * (level - 1)])),
    });
  }
}
