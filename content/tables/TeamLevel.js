// Experience comes from kills; the last level falls on the last stage.
const levels = 160;
const earned = sum(1, lastDepth, depth => 5 * strength(depth) * kills(depth));
const expScale = earned / (totalGrowth ** pricePower - 1);
for (const teamLevel of range(1, levels)) {
  const paysGems = teamLevel % 5 === 0;
  const paysHeroTicket = teamLevel % 10 === 0;
  row({
    teamLevel,
    teamExp: Math.round(expScale * (totalGrowth ** (pricePower * teamLevel / levels) - 1)),
    rewardItemType: [Item.powerUpPoints, ...(paysGems ? [Item.gems] : []), ...(paysHeroTicket ? [Item.heroTicket] : [])],
    rewardItemValue: [2, ...(paysGems ? [50] : []), ...(paysHeroTicket ? [1] : [])],
  });
}
