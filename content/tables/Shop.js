// What a product is paid with: nothing, an ad, or an item.
const Free = -2, Ad = -1;
/**
 * These are item ids, so sellType holds either the item to pay with or one of the two negative
 * numbers above.
 */
const { gold: Gold, paidGems: Gems, paidLanterns: Lanterns, townCoin: TownCoins, festivalCoin: FestivalCoins } = Item;
/**
 * A limit is a pair of one of these and a count: [Day, 3] means three a day. A null limit leaves
 * both cells undefined.
 */
const Ever = 2, Day = 3, Week = 4, Month = 5;
const NameFromItem = 56001, TextFromItems = 56000;
/**
 * Read once here, since single() looks up a description in it for each product that it adds.
 */
const items = table('Item');
const art = image => ({ imageType: 0, ...picture('Icon/', 'Shop', image) });
/**
 * Goods are one flat list in which item and count take turns: herbs, 200, wood, 200 becomes the
 * types [herbs, wood] and the values [200, 200]. An odd number of entries would leave an item
 * without its count. The cells come last and so can replace what stands before them.
 */
const product = (id, sellType, price, limit, goods, cells) => row({
  id, sellType, price, limitedType: limit?.[0], limitedCount: limit?.[1],
  itemType: goods.filter((_, i) => i % 2 === 0), itemValue: goods.filter((_, i) => i % 2), ...cells,
});

/** So many of one item, with that item's own picture and words. */
const single = (id, sellType, price, limit, goods, cells) => product(id, sellType, price, limit, goods, {
  name: NameFromItem, description: items.find(item => +item.id === goods[0]).description ?? TextFromItems, imageType: 1, ...cells,
});

/**
 * "about" is taken out of the cells, so that it ends up as the description and not as a column of
 * its own. The default {} is needed because taking undefined apart would throw.
 */
const named = (id, name, image, sellType, price, limit, goods, { about, ...cells } = {}) => product(id, sellType, price, limit, goods, {
  name: text(name), description: about ? text(about) : TextFromItems, ...art(image), ...cells,
});

/** Rows for the spans of team levels, each with more of what a later night would make worthless. */
const forEachSpan = (id, add) => levelSpans.forEach(([needLevel, factor], i) =>
  add(spanIds(id)[i], factor, { needLevel, maxLevel: (levelSpans[i + 1]?.[0] ?? 1000) - 1 }));

/** For gold, which comes ever faster: the price grows with the spans. */
const forGold = (id, price, add) => forEachSpan(id, (spanId, factor, span) => add(spanId, price * factor, span));

// Every day something small
named(1001, 'Good morning', 'morning', Free, 0, [Day, 1], [Item.gems, 30, Item.weaponTicket, 1], {
  availableBuyNewMark: 1, detail: 1, needClearStage: 9,
});
named(1002, 'Tea break', 'tea', Ad, 0, [Day, 3], [Item.gems, 50], { detail: 1, label: 'Bonus' });
// The soup stays the same in all spans and only its price is multiplied, so a span with factor 3
// pays 15000 gold.
forGold(1003, 5000, (id, price, span) =>
  named(id, 'Soup of the day', 'soup', Gold, price, [Day, 1], [Item.herbs, 200, Item.wood, 200], span));
// An ad has no price to raise, so here the factor goes into the goods instead.
forEachSpan(1004, (id, factor, span) =>
  named(id, 'Pocket money', 'purse', Ad, 0, [Day, 3], [Item.gold, 5000 * factor], { ...span, detail: 1 }));
named(1005, "The digger's find", 'digger', Gems, 40, [Day, 1], [Item.crystal, 200, Item.ore, 100], {
  label: 'Sale', about: 'Dug up this morning, and hardly any mud on it.',
});

// Gems
const gems = (id, name, image, sellType, price, limit, count, cells) =>
  named(id, name, image, sellType, price, limit, [Item.gems, count], {
    about: 'For summons and the shop. Pretty enough to keep, useful enough not to.', ...cells,
  });
// Ten gems for a lantern is the base rate. The others give more: the sack about 10.4, the bowl
// 11.1, the chest 11.4 and the hill 12.
gems(2001, 'A handful of gems', 'gems-few', Lanterns, 10, null, 100, { multiple: 50 });
gems(2002, 'A bowl of gems', 'gems-bowl', Lanterns, 90, [Week, 3], 1000, { label: 'Best' });
// Paid in gold, and the only gem product whose id isn't in the list of PurchaseAdditionalEvent. A
// new one for lanterns has to be added there to take part.
forGold(2003, 15000, (id, price, span) => gems(id, 'Gems for gold', 'gems-coins', Gold, price, [Week, 1], 200, span));
gems(2004, 'A sack of gems', 'gems-sack', Lanterns, 48, null, 500, { multiple: 10 });
gems(2005, 'A chest of gems', 'gems-chest', Lanterns, 220, [Month, 2], 2500, { label: 'Hot' });
gems(2006, 'A hill of gems', 'gems-mountain', Lanterns, 500, [Month, 1], 6000, { label: 'Bonus' });

// Materials
forEachSpan(3001, (id, factor, span) => single(id, Gems, 50, null, [Item.skillDust, 200 * factor], { ...span, multiple: 99 }));
// Half a gem apiece. The clearance further down takes a fifth off this price, 500 for 200 gems, so
// the two should change together.
single(3002, Gems, 100, null, [Item.skillEssence, 200], { multiple: 99 });
// The price stays at 50 gems while the amount grows with the span, because higher levels eat far
// more dust.
forEachSpan(3003, (id, factor, span) => single(id, Gems, 50, null, [Item.relicDust, 200 * factor], { ...span, multiple: 99 }));
single(3004, Gems, 50, null, [Item.traitPoints, 500], { multiple: 99 });
// Ten gems a stone, against eight in the clearance and seven and a half in the guild's offer 9005.
single(3005, Gems, 200, [Week, 5], [Item.redStone, 20], { label: 'Hot' });
single(3006, Gems, 300, [Month, 5], [Item.limitBreakCore, 5], { needSkillBonusLevel: 3 });

// What is left over once its own growth is complete: a day's earnings fit into a day's trades.
const surplus = (id, item, count, limit, goods) => single(id, item, count, [Day, limit], goods, { needClearStage: 36, multiple: limit });
// The surplus itself is the means of payment: 20 million dust buys 2000 cloth, four times a day,
// so at most 8000 cloth. The limit also goes in as "multiple".
surplus(3101, Item.skillDust, 20000000, 4, [Item.cloth, 2000]);
surplus(3102, Item.relicDust, 25000000, 5, [Item.cloth, 2000]);
surplus(3103, Item.skillEssence, 600, 4, [Item.redStone, 40]);
surplus(3104, Item.traitPoints, 1800, 4, [Item.redStone, 40]);
surplus(3105, Item.masteryPoints, 400, 4, [Item.redStone, 40]);
surplus(3106, TownCoins, 50000, 6, [Item.weaponTicket, 10]);
surplus(3107, Item.herbs, 700, 5, [Item.petTicket, 1]);
surplus(3108, Item.wood, 700, 5, [Item.armourTicket, 5]);
surplus(3109, Item.crystal, 1000, 4, [Item.beltTicket, 5]);
surplus(3110, Item.feather, 1000, 4, [Item.skillTicket, 3]);
surplus(3111, Item.ore, 700, 4, [Item.soulStoneTicket, 2]);
surplus(3112, Item.courage, 600, 3, [Item.heroTicket, 1]);
// Takes the ids 3113 to 3120, so the next surplus must start at 3121. The first three marks can be
// traded four times a day and the others twice.
range(1, 8).forEach(mark => surplus(3112 + mark, markItem(mark), 500, mark < 4 ? 4 : 2, [Item.ringTicket, 1]));

// Tickets
single(4001, Gems, 30, [Day, 3], [Item.bossTicket, 1], { needClearStage: 6 });
single(4002, Gems, 30, [Day, 3], [Item.dungeonKey, 1], { needClearStage: 5 });
single(4003, Gems, 30, [Day, 3], [Item.patternTicket, 1], { needClearStage: 14 });
// Opens by team level, while the three tickets above open by a cleared stage.
single(4004, Gems, 30, [Day, 3], [Item.towerTicket, 1], { needLevel: 10 });
// At 60 gems a ticket, five would cost 300; the clearance asks 240 for them.
single(4005, Gems, 60, null, [Item.skillTicket, 1], { multiple: 100 });
single(4006, Gems, 120, null, [Item.petTicket, 1], { multiple: 100, needClearStage: 9 });
single(4007, Gems, 250, [Week, 3], [Item.weaponTicket, 10], { label: 'Sale' });

// Packages
named(5001, 'A month of mornings', 'month', Lanterns, 100, null, [Item.gems, 300], {
  functionType: 1, mailboxId: 12, noAutoAds: 1, label: 'Best', about: 'Gems at once, and more each day you log in for 30 days.',
});
/**
 * The mission number goes into functionValue and ties the key to its pass. Each key is sold once
 * and hidden afterwards.
 */
const pass = (id, name, image, mission, price, count, cells) => named(id, name, image, Lanterns, price, [Ever, 1], [Item.gems, count], {
  functionType: 2, functionValue: [mission], soldOutHide: 1,
  about: 'Unlocks the premium rewards of its mission pass, including goals already reached.', ...cells,
});
// The second road begins where all of the first is taken.
pass(5002, 'Key to the road up', 'key-1', 1, 80, 300, { stepGroup: 3, step: 1, stepHidden: 1 });
// Shares step group 3 with the first key, as its second step.
pass(5003, 'Key to the road further up', 'key-2', 2, 80, 300, { stepGroup: 3, step: 2, stepHidden: 1 });
// These three stand outside the chain. Their ids start at 5021 because 5004 to 5008 are used below
// and the meals take 5011 to 5013.
pass(5021, 'Key to the road onward', 'key-3', 3, 60, 200);
pass(5022, 'Key to the hunt', 'key-4', 4, 60, 200);
pass(5023, 'Key for the regular', 'key-5', 5, 60, 200);
named(5004, 'Silver cloth for Wick', 'silver', Gems, 300, [Ever, 1], [Item.cloth, 3000], {
  functionType: 3, functionValue: [1], label: 'New', about: 'Cloth only: it unlocks and levels up any legend.',
});
named(5005, 'Two hands for treasure', 'double', Lanterns, 120, [Ever, 1], [Item.gems, 200], {
  functionType: 4, functionValue: [1], about: 'Permanently doubles the random drops that you get after a battle.',
});
// Can be bought five times with five places each, so the shelf grows by 25 at most.
named(5006, 'A bigger shelf for soul stones', 'shelf', Gems, 500, [Ever, 5], [Item.gold, 5000], {
  functionType: 5, functionValue: [5], needClearStage: 15,
  about: 'Room for five more soul stones, and the gold found behind the old shelf.',
});
// The 3 is also the number of the box's group in ItemRewardGroup.
named(5007, 'The rattling box', 'rattle', Gems, 200, [Week, 3], [Item.rattlingBox, 1], {
  functionType: 11, functionValue: [3], about: 'It rattles. It may be treasure. It may be the lid.',
});
named(5008, 'No more ads', 'quiet', Lanterns, 300, [Ever, 1], [Item.gems, 500], {
  noAds: 1, soldOutHide: 1, about: 'No ads, ever again. Ad rewards are yours with a single tap.',
});

// A chain that shows one step at a time. Those that cost gems ask first: the next one appears under the finger.
const meal = (step, name, sellType, price, goods, cells) => named(5010 + step, `Wick's ${name}`, `lunch-${step}`, sellType, price, [Day, 1],
  [...goods, Item.weaponTicket, step], { stepGroup: 1, step, stepHidden: 1, ...cells });
// Step 1 becomes product 5011 with the picture "lunch-1". The step is also the number of weapon
// tickets added to the goods, so the snack brings one and the feast three.
meal(1, 'snack', Free, 0, [Item.gems, 20], { availableBuyNewMark: 1, detail: 1, needClearStage: 9 });
meal(2, 'lunch', Gems, 20, [Item.herbs, 100]);
meal(3, 'feast', Gems, 50, [Item.skillEssence, 50]);

// Town, festival and guild
single(6001, TownCoins, 100, [Day, 5], [Item.herbs, 20], { multiple: 5 });
single(6002, TownCoins, 200, [Day, 5], [Item.crystal, 10], { multiple: 5 });
single(6003, TownCoins, 2000, [Week, 3], [Item.ringTicket, 1]);
single(6004, TownCoins, 100, [Day, 5], [Item.wood, 20], { multiple: 5 });
single(6005, TownCoins, 250, [Day, 5], [Item.feather, 10], { multiple: 5 });
single(6006, TownCoins, 300, [Day, 5], [Item.ore, 10], { multiple: 5 });
// Keepsakes of whom the player chooses, since the summon doesn't let him
heroes.forEach((hero, i) => single(6011 + i, TownCoins, 3000, [Week, 10], [keepsake(hero.id), 1], { multiple: 10 }));
// The four goals of the festival mission pay 30 coins each, 120 in all, while the five keys of a
// day cost 100.
single(7001, FestivalCoins, 20, [Day, 5], [Item.cardKey, 1], { multiple: 5 });
single(7002, FestivalCoins, 50, [Day, 5], [Item.labyrinthSteps, 20], { multiple: 5 });
single(7007, FestivalCoins, 60, [Day, 3], [Item.festivalLantern, 1]);
single(7003, FestivalCoins, 100, [Week, 3], [Item.candleEnd, 1]);
single(7004, FestivalCoins, 40, [Day, 3], [Item.skillTicket, 1]);
single(7005, FestivalCoins, 80, [Week, 5], [Item.weaponTicket, 5]);
single(7006, FestivalCoins, 150, [Week, 1], [Item.cloth, 1000], { label: 'Event' });
// From here on come the guild's products, which start at 9001. The gold price follows the spans,
// and the one ticket a day doesn't.
forGold(9001, 20000, (id, price, span) => single(id, Gold, price, [Day, 1], [Item.guildBossTicket, 1], span));
// A third of a gem apiece instead of the usual half, which is why it is limited to two a week.
single(9002, Gems, 100, [Week, 2], [Item.skillEssence, 300], { label: 'Best' });
forGold(9003, 6000, (id, price, span) => single(id, Gold, price, [Day, 1], [Item.skillEssence, 50], span));
// Less than a tenth of a gem for a point, where 3004 asks exactly a tenth without a limit.
single(9004, Gems, 80, [Week, 2], [Item.traitPoints, 1000]);
single(9005, Gems, 150, [Week, 1], [Item.redStone, 20]);
single(9006, Gems, 200, [Week, 1], [Item.armourTicket, 10]);

// A week of wonders. The first is the cheap way to the day's gift; the others are worth about a fifth more than they cost.
[
  ['A lucky feather', Item.gems, 20, Item.feather, 150],
  ['Singing crystals', Item.crystal, 400, Item.skillEssence, 160],
  ['The evening bell', Item.skillTicket, 2, Item.skillEssence, 120],
  ['A borrowed mask', Item.armourTicket, 5, Item.skillEssence, 180],
  ['A slice of moon', Item.petTicket, 2, Item.traitPoints, 600],
  ['The seeing glass', Item.traitPoints, 2000, Item.skillEssence, 300],
  ['A fallen star', Item.weaponTicket, 8, Item.armourTicket, 8],
].forEach(([name, ...goods], i) =>
  named(8001 + i, name, `wonder-${i + 1}`, Gems, 50 * (i + 1), [Day, 1], goods, { isDailyEvent: 1 }));

// The pedlar: a chain that shows all its steps, and rare things beside it
[['The first mile', 'road'], ['The second mile', 'smith'], ['The last mile', 'legend']].forEach(([name, image], i) =>
  named(9801 + i, name, image, Gems, 100 * (i + 1), [Ever, 1],
    [Item.weaponTicket, 5 * (i + 1), Item.armourTicket, 5 * (i + 1), Item.skillEssence, 100 * (i + 1)],
    { stepGroup: 2, step: i + 1, about: 'Each mile is longer than the last, and better packed.' }));
// What asks the player something when it is claimed must wait in the mailbox.
single(9804, Gems, 120, [Week, 1], [Item.choiceBox, 1], { label: 'Hot', mailboxId: 11 });
// Has the same mailbox id as the choice box above, and so has the name scroll below.
single(9805, Gems, 200, [Week, 1], [Item.boxOfBooks, 1], { mailboxId: 11 });
single(9806, Gems, 300, [Month, 1], [Item.nameScroll, 1], { mailboxId: 11 });
forGold(9807, 8000, (id, price, span) => single(id, Gold, price, [Week, 2], [Item.courage, 50], span));
single(9808, Gems, 150, [Week, 1], [Item.cloth, 1500]);
// At the base rate of ten gems for a lantern this equals the 300 gems of product 3006, but it can
// be bought weekly instead of five times a month.
single(9809, Lanterns, 30, [Week, 1], [Item.limitBreakCore, 5]);

// His clearance at the end of each month: a fifth below the usual prices
[
  [200, Item.skillEssence, 500], [200, Item.redStone, 25], [200, Item.traitPoints, 2500],
  [240, Item.skillTicket, 5], [240, Item.armourTicket, 10], [240, Item.beltTicket, 10],
].forEach(([price, ...goods], i) =>
  single(9811 + i, Gems, price, [Month, 2], goods, { label: 'Sale' }));

// Offers that come and go: two after a first clear, the others in the popup
const offer = (id, name, image, price, goods, cells) =>
  named(id, name, image, Gems, price, [Ever, 1], goods, { label: 'Sale', about: 'Far more than it costs, and only this once.', ...cells });
// The ten skill tickets alone would cost 600 gems singly, four times the price of the whole offer.
offer(9901, 'For the road', 'road', 150, [Item.gold, 20000, Item.weaponTicket, 10, Item.skillTicket, 10]);
// At the usual prices the stones are worth 500 gems and the essence 150, before the armour tickets
// are counted.
offer(9902, 'You beat a king', 'king', 300, [Item.redStone, 50, Item.skillEssence, 300, Item.armourTicket, 10]);
// Twenty cores cost 1200 gems at the rate of product 3006, so they outweigh the price even without
// the cloth.
offer(9903, 'For legends', 'legend', 800, [Item.cloth, 5000, Item.limitBreakCore, 20]);
// Essence for 250 gems and tickets for 300 make 550, a little over twice the price.
offer(9904, 'For scholars', 'scholar', 250, [Item.skillEssence, 500, Item.skillTicket, 5]);
offer(9905, 'For smiths', 'smith', 200, [Item.weaponTicket, 10, Item.armourTicket, 10]);
// The red stones cover 200 of the 250 gems, so crystal and ore come for the last 50.
offer(9906, 'For diggers', 'digger', 250, [Item.crystal, 500, Item.ore, 300, Item.redStone, 20]);
