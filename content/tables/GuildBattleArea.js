// The areas pay more in each higher tier.
for (const areaType of range(1, 4)) {
  for (const area of leagueAreas) {
    row({
      id: area.id, areaType, characterId: area.world, worldId: area.world, winRewardItemType: [Item.gems, Item.cloth],
      winRewardItemValue: [20 + 20 * areaType, 100 * areaType],
      loseRewardItemType: [Item.gems], loseRewardItemValue: [5 + 10 * areaType], mailId: 43,
    });
  }
}
