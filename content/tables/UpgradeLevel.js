// Curve 1 takes most of the gold, and gets dear a little sooner than the world gets richer: other things want to grow too. Its last
// hundred levels are for those who would rather train than look after the rest. Curve 3 is the same for what helps a tenth as much.
// Curve 4 costs as much as curve 1, and is for mana, which begins to count with the first level. Curve 2 takes points, which a reset
// gives back.
const priceScale = scale(16 * goldUpTo(lastDepth) / 6, 200);
for (const [levelupType, share, leastGain] of [[1, 1, 0], [3, 0.1, 0], [4, 1, 0.05]]) {
  let paid = 0;
  for (const level of range(1, 300)) {
    const needItemValue = price(share * priceScale, 187, level);
    paid += needItemValue;
    row({
      id: (levelupType - 1) * 1000 + level, levelupType, level, multiplyValue: Math.max(leastGain * level, growth(0.35, 200, level) - 1),
      refundValue: paid, needItemType: Item.gold, needItemValue,
    });
  }
}
let points = 0;
for (const level of range(1, 100)) {
  const needItemValue = 1 + Math.floor(level / 25);
  points += needItemValue;
  row({
    id: 1000 + level, levelupType: 2, level, multiplyValue: level, refundValue: points, needItemType: Item.powerUpPoints, needItemValue,
  });
}
