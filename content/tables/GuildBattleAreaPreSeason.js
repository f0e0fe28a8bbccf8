// Gives each league area a single row with the same flat rewards.
for (const area of leagueAreas) {
  row({
    id: area.id, characterId: area.world, worldId: area.world,
    winRewardItemType: [Item.gems, Item.cloth], winRewardItemValue: [30, 50],
    loseRewardItemType: [Item.gems], loseRewardItemValue: [10], mailId: 43,
  });
}
