// Every failure makes the next try a little likelier. From the tenth level on, which a week brings, a try costs 30 % more than for the one
// before, and each level adds twice as much. The second and the third mark, whose finds drop most, take twice as many then.
for (const keepMarkType of range(1, 8)) {
  for (const level of range(0, 20)) {
    const [early, later] = [Math.min(level, 10), Math.max(level - 10, 0)];
    const share = later > 0 && [2, 3].includes(keepMarkType) ? 2 : 1;
    row({
      id: keepMarkType * 100 + level, keepMarkType, level,
      ...(level > 0 ? cost(markItem(keepMarkType), share * dropPrice(0.006, 10, early) * 1.3 ** later) : {}),
      successRate: Math.max(3000, 10000 - level * 700), plusSuccessRate: 500, multiplyValue: early + 2 * later,
    });
  }
}
