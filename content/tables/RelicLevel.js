for (const relic of table('Relic')) {
  const depth = Math.min(+relic.relicGroup - 1, 7) * 6 + +relic.stage;
  for (const level of range(1, 10)) {
    row({
      id: +relic.id * 100 + level, relicId: +relic.id, level, multiplyValue: 1,
      ...(level > 1 ? cost(Item.relicDust, 1.3 * worth(depth) * level) : {}), needItemRubyValue: 0.25,
    });
  }
}
