const most = [10, 18, 26, 34, 42, 50];
for (const type of [1, 2]) {
  most.forEach((maxLevel, fame) => row({
    id: type * 10 + fame, fameUpType: type, fame, plusNeedMp: type === 1 ? fame : 0, maxLevel,
    ...(fame > 0 ? cost(22, 2 * fame) : {}), ...bonuses([['skill damage +', 0.02 * fame]]),
  }));
}
