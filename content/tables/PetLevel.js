// Pets eat what lies about.
for (const levelUpType of [1, 2]) {
  for (const level of range(1, 15)) {
    row({ id: levelUpType * 100 + level, levelUpType, level, ...(level > 1 ? cost(211, 5 * level * levelUpType, 1, 500 * worth(6 + 2 * level)) : {}) });
  }
}
