// The combat power takes each blow for a critical one, so that critical damage adds far more to it than to the hero. It leaves out what he
// does to a foe or two, who are mostly a boss: that gives him the rest of what his power promises.
for (const fameUpType of [1, 2]) {
  for (const fame of range(0, 5)) {
    row({
      id: fameUpType * 10 + fame, fameUpType, fame, ...(fame > 0 ? cost(Item.cloth, 30 * fame) : {}),
      ...bonuses(fameUpType === 1 ? [['critical damage +', 0.02 * fame], ['duel damage %', 0.015 * fame]] : [['skill damage +', 0.02 * fame]]),
    });
  }
}
