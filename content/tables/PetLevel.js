// Pets eat what lies about.
const c = scale(0.05 * goldUpTo(S) / pets.length, 15);
for (const levelUpType of [1, 2]) {
  for (const level of range(1, 15)) {
    row({
      id: levelUpType * 100 + level, levelUpType, level,
      ...(level > 1 ? cost(210 + levelUpType, toil(0.032, 15, level), 1, price(c, 15, level)) : {}),
    });
  }
}
