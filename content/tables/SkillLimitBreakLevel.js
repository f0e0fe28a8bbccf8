for (const level of range(0, 20)) {
  row({
    id: level + 1, levelUpType: 1, level, ...(level > 0 ? cost(Item.skillDust, price(3, 20, level)) : {}),
    ...bonuses([['skill damage +', 0.005 * level]]),
  });
}
