// The combat power takes each blow for a critical one: critical damage would add far more to it than to the hero.
for (const fameUpType of [1, 2]) {
  for (const fame of range(0, 5)) {
    row({
      id: fameUpType * 10 + fame, fameUpType, fame, ...(fame > 0 ? cost(Item.cloth, 30 * fame) : {}),
      ...bonuses([fameUpType === 1 ? ['damage x', 1 + 0.004 * fame] : ['skill damage +', 0.02 * fame]]),
    });
  }
}
