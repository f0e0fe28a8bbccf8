// -1 is paid with a short break, -2 with nothing, 12 with gems, 13 with lanterns, anything else with that item.
const Free = -2, Break = -1, Gems = 12, Lanterns = 13;
const Ever = 2, Day = 3, Week = 4, Month = 5;
const pictures = {
  1001: ['sun'], 1002: ['candle'], 1003: ['herb'], 5001: ['calendar'], 5002: ['compass'], 5003: ['boots', 5], 5004: ['armour', 1],
  5005: ['chest-open'], 5006: ['soul-stone'], 5007: ['gift'], 5008: ['hourglass'], 5011: ['pouch'], 5012: ['potion-red'], 5013: ['potion-red', 5],
  ...Object.fromEntries(range(1, 7).map(n => [8000 + n, ['chest-closed', n]])), 9901: ['boots'], 9902: ['crown'], 9903: ['scroll', 5],
};
const product = (id, name, sellType, price, limit, goods, cells) => row({
  id, name: name ? text(name) : 56001, description: 56000, sellType, price, limitedType: limit?.[0], limitedCount: limit?.[1],
  imageType: name ? 0 : 1, ...(name ? icon(...pictures[id] ?? ['chest-closed']) : {}),
  itemType: goods.filter((_, i) => i % 2 === 0), itemValue: goods.filter((_, i) => i % 2), ...cells,
});

// Every day something small
product(1001, 'Good morning', Free, 0, [Day, 1], [2, 30, 1, 1000], { availableBuyNewMark: 1, detail: 1 });
product(1002, 'A short break', Break, 0, [Day, 3], [2, 50], { availableBuyNewMark: 1, detail: 1, label: 'Bonus' });
product(1003, 'Soup of the day', 1, 5000, [Day, 1], [211, 10, 5, 30], { detail: 1 });
// Gems
product(2001, null, Lanterns, 10, null, [2, 100], { multiple: 50 });
product(2002, null, Lanterns, 90, [Week, 3], [2, 1000], { label: 'Best' });
product(2003, null, 1, 50000, [Week, 1], [2, 200]);
// Materials
product(3001, null, Gems, 50, null, [21, 200], { multiple: 99 });
product(3002, null, Gems, 100, null, [22, 20], { multiple: 99 });
product(3003, null, Gems, 50, null, [26, 200], { multiple: 99 });
product(3004, null, Gems, 50, null, [24, 50], { multiple: 99 });
product(3005, null, Gems, 200, [Week, 5], [31, 20], { label: 'Hot' });
product(3006, null, Gems, 300, [Month, 5], [25, 5], { needSkillBonusLevel: 3 });
// Tickets
product(4001, null, Gems, 30, [Day, 3], [121, 1], { needClearStage: 6 });
product(4002, null, Gems, 30, [Day, 3], [122, 1], { needClearStage: 5 });
product(4003, null, Gems, 30, [Day, 3], [124, 1], { needClearStage: 14 });
product(4004, null, Gems, 30, [Day, 3], [125, 1], { needLevel: 10 });
product(4005, null, Gems, 100, null, [145, 1], { multiple: 100 });
product(4006, null, Gems, 150, null, [148, 1], { multiple: 100, needClearStage: 9 });
// Packages
product(5001, 'A month of mornings', Lanterns, 100, null, [2, 300], { functionType: 1, mailboxId: 12, noAutoAds: 1, label: 'Best' });
product(5002, 'Key to the road up', Lanterns, 80, [Ever, 1], [2, 300], { functionType: 2, functionValue: [1], soldOutHide: 1 });
product(5003, 'Key to the road further up', Lanterns, 80, [Ever, 1], [2, 300], { functionType: 2, functionValue: [2], soldOutHide: 1 });
[['Key to the road onward', 3], ['Key to the hunt', 4], ['Key of the regular', 5]].forEach(([name, mission], i) =>
  product(5021 + i, name, Lanterns, 60, [Ever, 1], [2, 200], { functionType: 2, functionValue: [mission], soldOutHide: 1 }));
product(5004, 'Silver for Wick', Gems, 1500, [Ever, 1], [36, 100], { functionType: 3, functionValue: [1], legendIdCheck: 1, label: 'New' });
product(5005, 'Two hands for treasure', Lanterns, 120, [Ever, 1], [2, 200], { functionType: 4 });
product(5006, 'A bigger shelf for soul stones', Gems, 500, [Ever, 5], [3001, 1], { functionType: 5, functionValue: [5], needClearStage: 15 });
product(5007, 'The rattling box', Gems, 200, [Week, 3], [203, 1], { functionType: 11, functionValue: [3], mailboxId: 11 });
product(5008, 'No more short breaks', Lanterns, 300, [Ever, 1], [2, 500], { noAds: 1, soldOutHide: 1 });
// A chain: each is better than the one before, and only one is on the table
range(1, 3).forEach(step => product(5010 + step, `Wick's lunch, part ${step}`, step === 1 ? Free : Gems, step === 1 ? 0 : 100 * step, [Day, 1],
  [2, 20 * step, 21, 50 * step, 1, 2000 * step], { stepGroup: 1, step, stepHidden: 1, detail: 1 }));
// Town and festival
product(6001, null, 55, 100, [Day, 5], [211, 20]);
product(6002, null, 55, 200, [Day, 5], [213, 10]);
product(6003, null, 55, 1000, [Week, 3], [144, 1]);
product(7001, null, 61, 20, [Day, 5], [63, 1]);
product(7002, null, 61, 50, [Day, 5], [62, 20]);
product(7003, null, 61, 100, [Week, 3], [1501, 1]);
// Guild
product(9001, null, 1, 20000, [Day, 1], [132, 1]);
product(9002, null, Gems, 100, [Week, 2], [22, 50]);
// A week of wonders
range(1, 7).forEach(n => product(8000 + n, `Wonder number ${n}`, Gems, 50 * n, [Day, 1], [2, 20 * n, 21, 60 * n], { isDailyEvent: 1, detail: 1 }));
// Offers that come and go
product(9901, 'For the road', Gems, 150, [Ever, 1], [1, 20000, 141, 10, 145, 10], { label: 'Sale' });
product(9902, 'You beat a king', Gems, 300, [Ever, 1], [31, 50, 22, 50, 142, 10], { label: 'Sale' });
product(9903, 'For legends', Gems, 800, [Ever, 1], [36, 200, 25, 20], { label: 'Hot', needLevel: 150 });
