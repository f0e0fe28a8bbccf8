// Writes the three labyrinth stages. Reward amounts grow in proportion to the stage id, so gems go
// 20, 40, 60, while the seeds and limits stay the same.
for (const id of range(1, 3)) {
  row({
    id, isPrefixed: id === 3 ? 1 : undefined, mainRewardItemType: Item.skillTicket, mainRewardItemValue: 5 * id,
    rewardItemType: [Item.cloth, Item.gems, Item.skillEssence, Item.artifactTicket, Item.redStone],
    rewardItemValue: [40 * id, 20 * id, 15 * id, id, 5 * id],
    rewardItemSeed: [40, 20, 20, 15, 5], rewardItemLimitCount: [4, 3, 3, 3, 1], startPosition: [0, 3],
  });
}
