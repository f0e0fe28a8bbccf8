// Every place in a group of eight pays, and a higher tier more.
const shares = [10, 8, 6, 5, 4, 3, 2, 1];
for (const rewardType of range(1, 4)) {
  shares.forEach((share, i) => row({
    rewardType, rank: i + 1, rewardItemType: [Item.gems, Item.redStone], rewardItemValue: [20 * (5 - rewardType) * share, 2 * share],
    mailId: 42,
  }));
}
