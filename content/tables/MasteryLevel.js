// The last page waits for the points of the weeks after the last stage. More levels on an older one would empty the bar of whoever has filled
// it, which counts only stars at their last level.
[0.0013, 0.0026, 0.0039, 0.055].forEach((perKill, i) => {
  for (const level of range(1, 10)) {
    row({ id: (i + 1) * 100 + level, levelupType: i + 1, level, ...cost(Item.masteryPoints, i + dropPrice(perKill, 10, level)) });
  }
});
