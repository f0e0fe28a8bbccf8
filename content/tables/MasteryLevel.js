// A page opens when half of the one before is at the top, so only the last one goes on.
for (const levelupType of range(1, 3)) {
  for (const level of range(1, levelupType < 3 ? 10 : 15)) {
    row({
      id: levelupType * 100 + level, levelupType, level,
      ...cost(Item.masteryPoints, levelupType - 1 + dropPrice(0.0013 * levelupType, 10, level)),
    });
  }
}
