// Each hero rises through five grades, for keepsakes of his own; whatever else fights has one grade.
const keepsakes = [0, 1, 3, 6, 10];
for (const hero of heroes) {
  for (const grade of range(1, 5)) {
    row({
      id: hero.id * 10 + grade, type: hero.id, grade, maxLevel: grade * 20,
      plusStat: Math.round(1000 * growth(0.35, 5, grade - 1) * (growth(0.017, 4, grade - 1) - 1)),
      ...(grade > 1 ? cost(keepsake(hero.id), keepsakes[grade - 1]) : {}),
    });
  }
}
row({ id: 9, type: 9, grade: 1, maxLevel: 9999, plusStat: 0 });
