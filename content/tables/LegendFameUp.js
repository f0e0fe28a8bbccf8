for (const fameUpType of [1, 2]) {
  for (const fame of range(0, 5)) {
    row({
      id: fameUpType * 10 + fame, fameUpType, fame, ...(fame > 0 ? cost(Item.cloth, 30 * fame) : {}),
      ...bonuses([[fameUpType === 1 ? 'critical damage +' : 'skill damage +', 0.02 * fame]]),
    });
  }
}
