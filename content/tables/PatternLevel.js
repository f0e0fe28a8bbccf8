// Three are worn, and each grade goes on where the one before ended.
const priceScale = scale(0.05 * goldUpTo(lastDepth) / 3, 60);
for (const levelUpType of range(1, 3)) {
  for (const level of range(1, 10 * levelUpType)) {
    row({
      levelUpType, level, ...(level > 1 ? cost(Item.gold, price(priceScale, 60, (levelUpType - 1) * 20 + level * 2 / levelUpType)) : {}),
    });
  }
}
