for (const level of range(1, 20)) {
  row({ id: level, levelUpType: 1, level, ...cost(21, price(3, 20, level)), ...bonuses([['skill damage +', 0.005 * level]]) });
}
