// A path of twelve cells winds up the map (art/Events/festival-map) to the big tent; four more lie beside it.
let id = 0;
const cell = (needReward, posX, posY, purchaseValue, rewardItemId, rewardItemValue) =>
  row({ id: ++id, festivalId: 1, needReward, posX, posY, purchaseValue, rewardItemId, rewardItemValue });

[
  [-220, -500, Item.cloth, 300],
  [-40, -480, Item.gems, 30],
  [140, -440, Item.skillEssence, 60],
  [230, -270, Item.weaponTicket, 2],
  [50, -190, Item.ringTicket, 2],
  [-130, -150, Item.gems, 50],
  [-230, 20, Item.armourTicket, 2],
  [-50, 110, Item.traitPoints, 150],
  [130, 110, Item.gems, 80],
  [230, 280, Item.skillTicket, 3],
  [50, 340, Item.skillEssence, 80],
  [-110, 460, Item.paperCrown, 1],
].forEach(([x, y, ...good], i) => cell(i, x, y, 5 + i * 5, ...good));

cell(6, -240, -310, 20, Item.cardKey, 2);
cell(5, 220, -70, 20, Item.labyrinthSteps, 20);
cell(7, -230, 230, 30, Item.cardKey, 3);
cell(11, 210, 470, 40, Item.redStone, 10);
