// An open table with two pages and one that repeats, and one where the cards are chosen from a list.
const all = { ...always, needItemType: 63, needItemValue: 1, mailId: 32, changeNeedItemType: 2, changeNeedItemValue: 50 };
const stories = { 1: 'One of these hides the main prize. No peeking.', 2: 'All cards on the table. Take what you like.' };
const page = (id, number, type, title, items, cells) => row({
  id, page: number, type, order: id, buttonLanguage: text(title), titleLanguage: text(stories[type]), ...all,
  itemType: items.map(i => i[0]), itemValue: items.map(i => i[1]),
  itemSeed: items.map(i => i[2] ?? 10), itemLimitCount: items.map(i => i[3]), ...cells,
});
page(1, 1, 1, 'Open cards', [[145, 10, 10, 1], [2, 50, 10, 4], [144, 1, 10, 7], [22, 20, 10, 8]]);
page(1, 2, 1, 'Open cards', [[31, 50, 10, 1], [2, 100, 10, 4], [147, 1, 10, 7], [23, 20, 10, 8]]);
page(1, 3, 1, 'Open cards', [[141, 5, 10, 1], [2, 30, 10, 4], [146, 1, 10, 7], [24, 60, 10, 8]]);
page(2, 1, 2, 'Pick a card', [[36, 100, 5, 1], [2, 100, 20, 5], [22, 10, 20, 5], [24, 60, 50, 0]]);
page(2, 2, 2, 'Pick a card', [[25, 5, 5, 1], [2, 200, 20, 5], [22, 20, 20, 5], [23, 20, 50, 0]]);
