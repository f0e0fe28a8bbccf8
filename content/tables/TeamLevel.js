// Experience comes from kills; the last level falls on the last stage.
const levels = 160;
const earned = sum(1, S, depth => 5 * strength(depth) * kills(depth));
const e = earned / (G ** p - 1);
for (const teamLevel of range(1, levels)) {
  const gift = teamLevel % 5 === 0;
  // Now and then somebody new wants to come along.
  const friend = teamLevel % 20 === 0;
  row({
    teamLevel,
    teamExp: Math.round(e * (G ** (p * teamLevel / levels) - 1)),
    rewardItemType: friend ? [4, 2, 149] : gift ? [4, 2] : [4],
    rewardItemValue: friend ? [2, 50, 1] : gift ? [2, 50] : [2],
  });
}
