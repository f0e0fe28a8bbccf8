// An open table with two pages and one that repeats, and a hand whose rare cards come back once all are taken.
const all = {
  ...always, needItemType: Item.cardKey, needItemValue: 1, mailId: 32, changeNeedItemType: Item.gems, changeNeedItemValue: 50,
};
const stories = { 1: 'One hides the main prize. No peeking.', 2: 'All cards on the table. Take what you like.' };
// A prize is item, count, weight and how often the page has it.
const page = (id, number, type, title, prizes) => row({
  id, page: number, type, order: id, buttonLanguage: text(title), titleLanguage: text(stories[type]), ...all,
  itemType: prizes.map(([item]) => item), itemValue: prizes.map(([, count]) => count),
  itemSeed: prizes.map(([, , weight]) => weight), itemLimitCount: prizes.map(([, , , limit]) => limit),
});
page(1, 1, 1, 'Open cards', [
  [Item.skillTicket, 10, 10, 1], [Item.gems, 50, 10, 4], [Item.ringTicket, 1, 10, 7], [Item.skillEssence, 20, 10, 8],
]);
page(1, 2, 1, 'Open cards', [
  [Item.redStone, 50, 10, 1], [Item.gems, 100, 10, 4], [Item.soulStoneTicket, 1, 10, 7], [Item.masteryPoints, 20, 10, 8],
]);
page(1, 3, 1, 'Open cards', [
  [Item.weaponTicket, 5, 10, 1], [Item.gems, 30, 10, 4], [Item.artifactTicket, 1, 10, 7], [Item.traitPoints, 60, 10, 8],
]);
page(2, 1, 2, 'Pick a card', [
  [Item.cloth, 2500, 5, 1], [Item.gems, 100, 20, 5], [Item.skillEssence, 10, 20, 5], [Item.traitPoints, 60, 50, 0],
]);
