// Five grades of twenty levels. A row stands for every state: the last level of a grade is also the first of the next.
// Steps count like training, so they grow with it: what a level adds stays the same share of all that the hero has by then.
const steps = level => 1000 * growth(0.35, 100, level - 1) * (growth(0.043, 100, level - 1) - 1);
const priceScale = scale(0.06 * goldUpTo(lastDepth), 100);
let id = 0;
for (const grade of range(1, 5)) {
  for (const level of range(grade === 1 ? 1 : (grade - 1) * 20, grade * 20)) {
    row({
      id: ++id, type: 1, grade, level,
      plusStat: Math.round(steps(level)),
      ...(level < 100 ? cost(Item.gold, price(priceScale, 100, level + 1)) : {}),
    });
  }
}
