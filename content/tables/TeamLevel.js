// Experience comes from kills; the last level falls on the last stage.
const levels = 160;
const earned = sum(1, S, depth => 5 * strength(depth) * kills(depth));
const e = earned / (G ** p - 1);
for (const teamLevel of range(1, levels)) {
  const gift = teamLevel % 5 === 0;
  row({
    teamLevel,
    teamExp: Math.round(e * (G ** (p * teamLevel / levels) - 1)),
    rewardItemType: gift ? [4, 2] : [4],
    rewardItemValue: gift ? [2, 50] : [2],
  });
}
