// Twelve skills to use share what skills add to attack; of the six habits four work at a time, and share what they add to health and defence.
const c = 1;
for (const type of [1, 2]) {
  for (const level of range(1, 50)) {
    row({
      id: type * 100 + level, levelUpType: type, level, ...(level > 1 ? cost(21, price(c, 50, level)) : {}),
      ...bonuses(type === 1 ? [['attack x', growth(0.12 / 12, 50, level)]]
        : [['health x', growth(0.12 / 4, 50, level)], ['defence x', growth(0.12 / 4, 50, level)]]),
    });
  }
}
