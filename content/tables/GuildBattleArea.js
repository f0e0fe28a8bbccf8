// Four areas, in a small and a large league.
for (const areaType of [1, 2]) {
  for (const id of range(1, 4)) {
    row({
      id, areaType, characterId: boss(12), worldId: 400 + id, winRewardItemType: [2, 26], winRewardItemValue: [50 * areaType, 100 * areaType],
      loseRewardItemType: [2], loseRewardItemValue: [20 * areaType], mailId: 43,
    });
  }
}
