// A row's id is that of its item.
for (const grade of range(1, 5)) {
  row({ id: 3000 + grade, grade, ...bonuses([['soul stone damage +', 0.001 * 2.1 ** (grade - 1)]]), plusMaxSlot: grade === 5 ? 1 : 0 });
}
