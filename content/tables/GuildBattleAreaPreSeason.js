for (const area of leagueAreas) {
  row({
    id: area.id, characterId: area.world, worldId: area.world, winRewardItemType: [2, 36], winRewardItemValue: [30, 50],
    loseRewardItemType: [2], loseRewardItemValue: [10], mailId: 43,
  });
}
