// Every failure makes the next try a little likelier.
for (const keepMarkType of range(1, 8)) {
  for (const level of range(0, 10)) {
    row({
      id: keepMarkType * 100 + level, keepMarkType, level, ...(level > 0 ? cost(markItem(keepMarkType), dropPrice(0.006, 10, level)) : {}),
      successRate: Math.max(3000, 10000 - level * 700), plusSuccessRate: 500, multiplyValue: level,
    });
  }
}
