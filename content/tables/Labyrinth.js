// Sets up the one labyrinth, which begins at stage 1 and rewards stage 3 with cloth.
row({
  id: 1, initStage: 1, order: 1, ...always, ...picture('World/', 'Banners', 'hedge'), name: text('The Hedge That Nobody Planted'),
  needItem: Item.labyrinthSteps, needItemValue: 1, mailId: 33,
  clearRewardStage: 3, clearRewardItemType: Item.cloth, clearRewardItemValue: 100,
});
