// The events that only the server knows. All run whenever the game is played; those with windows of time come again each week.
const [normal, special] = [0, 1];
/**
 * Kind and type are separate things: access, accessKeep and accessBigOntime all go out under the
 * kind 'Access' below, and it is this number that tells them apart.
 */
const Type = strict({
  banner: 1, login: 2, teamLevel: 3, access: 4, accessKeep: 5, randomBox: 6, accessBigOntime: 8, bannerReward: 9,
});
/**
 * The dates must come to the minute, with one space before the time: '2030-01-07 00:00' turns into
 * '2030-01-07T00:00:00'. moment adds a Z to the start and parses it, so it has to stay a valid ISO
 * time.
 */
const [start, end] = [always.startDate, always.endDate].map(date => `${date.replace(' ', 'T')}:00`);
/**
 * For rows that are open as long as their event; the rows of weekly events have windows of their
 * own instead.
 */
const permanent = { _startTime: start, _endTime: end };

/**
 * Rows are numbered from 1 in the order given, and as the row is spread last, an _idx of its own
 * would win. An event first gets the whole span from start to end, which weekly then shortens.
 * {host} has no dollar sign, so it stays in the text as it is.
 */
const event = (kind, _eventIdx, _eventType, _buttonType, _orderNumber, picture, tab, name, rows) => ({
  kind,
  event: {
    _eventIdx, _eventType, _buttonType, _orderNumber, _eventStartTime: start, _eventEndTime: end,
    _tabName: `@${tab}`, _name: `@${name}`, _imgUrl: `{host}/img/event-${picture}.png`,
  },
  rows: rows.map((row, i) => ({ _idx: i + 1, ...row })),
});

/** A moment of the first week, which begins on a Monday: day 1 to 7, and seconds from its midnight. */
const moment = (day, seconds) => new Date(Date.parse(`${start}Z`) + ((day - 1) * 86400 + seconds) * 1000).toISOString().slice(0, 19);
/**
 * Day 8 less one second is Sunday 23:59:59, so the end closes the first week and repeatDays stands
 * for the others. The start stays as it was, and the windows of the rows must lie in that same
 * week.
 */
const weekly = definition => ({ ...definition, repeatDays: 7, event: { ...definition.event, _eventEndTime: moment(8, -1) } });
/**
 * Two comma lists that belong together by position: a dungeon key and 20 festival coins give the
 * counts '1,20'.
 */
const goods = list => ({ _mailboxId: 5, _itemIds: list.map(good => good[0]).join(), _itemCounts: list.map(good => good[1]).join() });
/**
 * The end is the last second before toHour: 9 to 15 runs from 09:00:00 to 14:59:59, and 18 to 24
 * ends at 23:59:59, still on the same day.
 */
const visit = (_day, fromHour, toHour, list, _buyPrice = 0) =>
  ({ _day, _startTime: moment(_day, fromHour * 3600), _endTime: moment(_day, toHour * 3600 - 1), ...goods(list), _buyPrice });

const [daily, onceAWeek, unlimited] = [1, 2, 99];
/**
 * Contents are item, count and seed. In each of the three boxes below the seeds add up to 100, as
 * in 40 + 30 + 20 + 10, so they read as percentages while that holds.
 */
const box = (_limitedType, _boxImage, prices, contents) => ({
  _eventGroupId: 1, _limitedType, _mailId: 31, _boxFolder: 'Icon/', _boxAtlas: 'Items', _boxImage,
  _needItemTypeList: prices.map(([_itemId, _itemCount]) => ({ _itemId, _itemCount })),
  _itemTypeList: contents.map(([_itemId, _itemCount, _seed]) => ({ _itemId, _itemCount, _seed })),
});


// No gold and no dust here: in a week they would be worth nothing, while tickets pay more the further the player has come.
// Item and count for each day
const loginRewards = [
  [Item.gems, 50], [Item.weaponTicket, 2], [Item.dungeonKey, 1], [Item.skillTicket, 3], [Item.trainingTicket, 1], [Item.gems, 100],
  [Item.weaponTicket, 10],
];
// Minutes played, item and count
const stayRewards = [[0, Item.gems, 10], [10, Item.gems, 20], [20, Item.eventTicket, 1], [30, Item.weaponTicket, 1], [60, Item.gems, 60]];
// Team level, item and count
const levelRewards = [
  [5, Item.gems, 50], [10, Item.weaponTicket, 3], [15, Item.gems, 100], [20, Item.skillTicket, 5], [30, Item.gems, 200],
  [40, Item.weaponTicket, 10], [50, Item.gems, 500],
];
// Day of the week, item and count
const caravanRewards = [
  [1, Item.towerTicket, 1], [3, Item.skillTicket, 2], [5, Item.weaponTicket, 2], [6, Item.gems, 50], [7, Item.skillEssence, 100],
];

// The list is assigned to nothing: it is the script's last expression and so its value. _eventDay
// and _levelMax repeat what the reward lists hold, seven days and a top level of 50, so change
// them together.
[
  event('Login', 1, Type.login, normal, 60, 'lanterns', 'Lantern week', 'Light a lantern a day. There is something under each.', [{
    ...permanent, _allEndTime: end, _type: 2, _eventDay: 7,
    _rewardData: loginRewards.map(([_rewardType, _rewardValue], i) => ({ _day: i + 1, _rewardType, _rewardValue, _mailId: 3 })),
  }]),
  event('Access', 2, Type.accessKeep, normal, 50, 'kettle', 'Tea time', 'Stay for a cup. The biscuits get better.',
    stayRewards.map(([_value1, ...good]) => ({ ...permanent, _day: 1, _value1, ...goods([good]) }))),
  event('TeamLevel', 3, Type.teamLevel, normal, 40, 'door', 'Growing up', 'Your team gets taller. We made marks on the door frame.', [{
    ...permanent, _joinEndTime: end, _levelMin: 1, _levelMax: 50,
    _rewardList: levelRewards.map(([_rewardLevel, _rewardType, _rewardValue]) => ({ _rewardLevel, _rewardType, _rewardValue, _mailId: 2 })),
  }]),
  event('RandomBox', 4, Type.randomBox, normal, 30, 'lost', 'Lost property', 'Somebody left these. Nobody has asked for them back.', [
    box(daily, 'pouch', [[Item.festivalCoin, 15], [Item.gems, 20]],
      [[Item.dungeonKey, 1, 40], [Item.gems, 40, 30], [Item.traitPoints, 200, 20], [Item.weaponTicket, 3, 10]]),
    box(onceAWeek, 'chest-closed', [[Item.gems, 150]],
      [[Item.weaponTicket, 5, 40], [Item.skillTicket, 5, 30], [Item.gems, 300, 20], [Item.redStone, 20, 10]]),
    box(unlimited, 'gift', [[Item.festivalCoin, 20]],
      [[Item.festivalCoin, 10, 50], [Item.festivalCoin, 40, 30], [Item.weaponTicket, 1, 15], [Item.artifactTicket, 1, 5]]),
  ]),
  event('BannerReward', 5, Type.bannerReward, normal, 45, 'hello', 'Hello!', 'We are glad you are here. Have a present.', [{
    _bannerStartTime: start, _buttonList: [{ _buttonLangId: '@Oh, thank you!' }],
    _rewardList: [[Item.gems, 100], [Item.weaponTicket, 3]].map(([_itemId, _itemCount]) => ({ _itemId, _itemCount, _mailboxId: 1 })),
  }]),
  weekly(event('Access', 6, Type.access, special, 60, 'bell', 'The town bell', 'It rings twice a day. Whoever looks up gets something.',
    range(1, 7).flatMap(day => [
      visit(day, 9, 15, [[Item.dungeonKey, 1], [Item.festivalCoin, 20]], 20),
      visit(day, 18, 24, [[Item.trainingTicket, 1], [Item.cardKey, 1]], 30),
    ]))),
  weekly(event('Access', 7, Type.accessBigOntime, special, 50, 'caravan', 'The caravan',
    'Five days a week it stops here, and something falls off.',
    caravanRewards.map(([day, ...good]) => visit(day, 0, 24, [good, [Item.festivalCoin, 10]])))),
  event('Banner', 8, Type.banner, special, 40, 'market', 'Night market', 'The stalls are up, and there is something new each day.', [{
    _bannerStartTime: start, _buttonList: [{ _linkType: '4', _linkValue: '1', _buttonLangId: '@To the stalls' }],
  }]),
];
