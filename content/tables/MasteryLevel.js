for (const levelupType of range(1, 3)) {
  for (const level of range(1, 10)) {
    row({
      id: levelupType * 100 + level, levelupType, level,
      ...cost(Item.masteryPoints, levelupType - 1 + dropPrice(0.0013 * levelupType, 10, level)),
    });
  }
}
