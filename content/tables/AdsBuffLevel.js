// Writes ten levels, from 0.2 at a count of 5 to 0.65 at 50.
for (const level of range(1, 10)) {
  row({ id: level, levelType: 1, level, needCount: level * 5, contentsFunctionValue: 0.2 + 0.05 * (level - 1) });
}
