// Those of the last region wait for the dust of the weeks after the last stage. The first of their levels cost as much as elsewhere.
const dust = (depth, level) => depth > 42 ? 0.035 * worth(lastDepth) * level ** 4 : 1.3 * worth(depth) * level;
for (const relic of table('Relic')) {
  const depth = Math.min(+relic.relicGroup - 1, 7) * 6 + +relic.stage;
  for (const level of range(1, 10)) {
    row({
      id: +relic.id * 100 + level, relicId: +relic.id, level, multiplyValue: 1,
      ...(level > 1 ? cost(Item.relicDust, dust(depth, level)) : {}), needItemRubyValue: 0.25,
    });
  }
}
