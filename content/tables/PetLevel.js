// A level costs gold, and herbs or wood.
const priceScale = scale(0.05 * goldUpTo(lastDepth) / pets.length, 15);
for (const levelUpType of [1, 2]) {
  const food = levelUpType === 1 ? Item.herbs : Item.wood;
  for (const level of range(1, 15)) {
    row({
      id: levelUpType * 100 + level, levelUpType, level,
      ...(level > 1 ? cost(food, dropPrice(0.032, 15, level), Item.gold, price(priceScale, 15, level)) : {}),
    });
  }
}
