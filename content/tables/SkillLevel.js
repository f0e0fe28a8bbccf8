// Twelve active skills share what skills add to attack. Four of the six passive ones work at a time, and share what skills add to
// health and defence.
const priceScale = 1;
for (const type of [1, 2]) {
  for (const level of range(1, 50)) {
    row({
      id: type * 100 + level, levelUpType: type, level, ...(level > 1 ? cost(Item.skillDust, price(priceScale, 50, level)) : {}),
      ...bonuses(type === 1 ? [['attack x', growth(0.12 / 12, 50, level)]]
        : [['health x', growth(0.12 / 4, 50, level)], ['defence x', growth(0.12 / 4, 50, level)]]),
    });
  }
}
