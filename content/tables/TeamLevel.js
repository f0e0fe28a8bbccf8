// Experience comes from kills; the last level falls on the last stage.
const levels = 160;
const earned = sum(1, lastDepth, depth => 5 * strength(depth) * kills(depth));
const expScale = earned / (totalGrowth ** pricePower - 1);
for (const teamLevel of range(1, levels)) {
  // By mail, so not with each level
  const pays = teamLevel % 5 === 0;
  const paysHeroTicket = teamLevel % 10 === 0;
  row({
    teamLevel,
    teamExp: Math.round(expScale * (totalGrowth ** (pricePower * teamLevel / levels) - 1)),
    rewardItemType: [...(pays ? [Item.powerUpPoints, Item.gems] : []), ...(paysHeroTicket ? [Item.heroTicket] : [])],
    rewardItemValue: [...(pays ? [10, 50] : []), ...(paysHeroTicket ? [1] : [])],
  });
}
