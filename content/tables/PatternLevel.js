for (const levelUpType of range(1, 3)) {
  for (const level of range(1, 20)) {
    row({ levelUpType, level, ...(level > 1 ? cost(1, 300 * worth(10 + levelUpType * 8) * (1 + level / 4)) : {}) });
  }
}
