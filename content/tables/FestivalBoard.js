// Sets up the one board, whose cells refer to it by festivalId 1.
row({
  id: 1, ...always, conditionType: 1, order: 1, buttonName: text('Festival board'), name: text('The board of small wonders'),
  replay: 1, needItem: Item.festivalCoin, mailId: 31,
});
