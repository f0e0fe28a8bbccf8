for (const rewardType of range(1, 4)) {
  for (const rank of range(1, 4)) {
    row({ rewardType, rank, rewardItemType: [2, 31], rewardItemValue: [50 * (5 - rewardType) * (5 - rank), 5 * (5 - rank)], mailId: 42 });
  }
}
