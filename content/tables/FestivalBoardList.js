// Twelve cells in a winding path of three rows.
const goods = [[1, 2000], [2, 30], [21, 50], [141, 2], [26, 50], [2, 50], [142, 2], [24, 20], [2, 80], [145, 3], [22, 10], [1502, 1]];
goods.forEach(([rewardItemId, rewardItemValue], i) => {
  const line = Math.floor(i / 4);
  const place = line % 2 ? 3 - i % 4 : i % 4;
  row({ id: i + 1, festivalId: 1, rewardItemId, rewardItemValue, posX: place * 150 - 225, posY: 150 - line * 150, needReward: i, purchaseValue: 5 + i * 5 });
});
