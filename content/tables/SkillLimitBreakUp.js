// Prices four limit breaks: the third costs 6 cores and sets maxLevel 15.
for (const limitBreak of range(1, 4)) {
  row({
    id: limitBreak, limitBreakUpType: 1, limitBreak, maxLevel: limitBreak * 5, ...cost(Item.limitBreakCore, limitBreak * 2),
    ...bonuses([['critical damage +', 0.02 * limitBreak]]),
  });
}
