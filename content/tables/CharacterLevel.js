// Five grades of twenty levels. A row stands for every state: the last level of a grade is also the first of the next.
const most = G ** 0.07 - 1;
const c = scale(0.06 * goldUpTo(S), 100);
let id = 0;
for (const grade of range(1, 5)) {
  for (const level of range(grade === 1 ? 1 : (grade - 1) * 20, grade * 20)) {
    row({
      id: ++id, type: 1, grade, level,
      plusStat: Math.round(900 * (G ** (0.07 * (level - 1) / 100) - 1)),
      ...(level < 100 ? cost(1, price(c, 100, level + 1)) : {}),
    });
  }
}
