for (const id of range(1, 4)) {
  row({ id, characterId: boss(12), worldId: 400 + id, winRewardItemType: [2, 26], winRewardItemValue: [30, 50], loseRewardItemType: [2], loseRewardItemValue: [10], mailId: 43 });
}
