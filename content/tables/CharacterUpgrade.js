// Heroes rise through five grades; whatever else fights has one.
for (const grade of range(1, 5)) {
  row({
    id: grade, type: 1, grade, maxLevel: grade * 20, plusStat: grade > 1 ? Math.round(50 * growth(0.28, 5, grade - 1)) : 0,
    ...(grade > 1 ? cost(Item.redStone, 10 * (grade - 1) ** 2) : {}),
  });
}
row({ id: 9, type: 9, grade: 1, maxLevel: 9999, plusStat: 0 });
