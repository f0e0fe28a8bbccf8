// A path of twelve cells winds up the map (art/Events/festival-map) to the big tent; four more lie beside it.
let id = 0;
const cell = (needReward, posX, posY, purchaseValue, rewardItemId, rewardItemValue) =>
  row({ id: ++id, festivalId: 1, needReward, posX, posY, purchaseValue, rewardItemId, rewardItemValue });

[
  [-220, -500, 36, 30], [-40, -480, 2, 30], [140, -440, 21, 50], [230, -270, 141, 2], [50, -190, 144, 2], [-130, -150, 2, 50],
  [-230, 20, 142, 2], [-50, 110, 24, 150], [130, 110, 2, 80], [230, 280, 145, 3], [50, 340, 22, 80], [-110, 460, 1502, 1],
].forEach(([x, y, ...good], i) => cell(i, x, y, 5 + i * 5, ...good));

cell(6, -240, -310, 20, 63, 2);
cell(5, 220, -70, 20, 62, 20);
cell(7, -230, 230, 30, 63, 3);
cell(11, 210, 470, 40, 31, 10);
