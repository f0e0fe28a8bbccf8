// One event follows the other, each with two weeks from a Monday for its seven days.
const start = id => dateIn(1, 5 + (id - 1) * 14);
range(1, Math.ceil((lastYear - 2026) * 365.25 / 14)).forEach(id => row({
  id, folder: 'Shop/', sprite: 'wonders', eventStartDate: start(id), eventEndDate: start(id + 1),
  rewardItemType: [Item.gems, Item.skillEssence, Item.weaponTicket, Item.cloth, Item.skillTicket, Item.redStone, Item.gems],
  rewardItemValue: [100, 200, 5, 1000, 5, 10, 500],
  mailId: 13, shopPopupButtonId: 1, value: range(8001, 8007), name: text('A week of wonders'),
}));
