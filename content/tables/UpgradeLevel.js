// Curve 1 takes half of all gold, shared by six upgrades; its last hundred levels are for those who would rather train than look
// after the rest. Curve 2 takes points, which a reset gives back.
const c = scale(12 * goldUpTo(S) / 6, 200);
let paid = 0;
for (const level of range(1, 300)) {
  const needItemValue = price(c, 200, level);
  paid += needItemValue;
  row({ id: level, levelupType: 1, level, multiplyValue: growth(0.35, 200, level) - 1, refundValue: paid, needItemType: 1, needItemValue });
}
let points = 0;
for (const level of range(1, 100)) {
  const needItemValue = 1 + Math.floor(level / 25);
  points += needItemValue;
  row({ id: 1000 + level, levelupType: 2, level, multiplyValue: level, refundValue: points, needItemType: 4, needItemValue });
}
