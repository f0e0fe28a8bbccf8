// The events that only the server knows. All run whenever the game is played; those with windows of time come again each week.
const [normal, special] = [0, 1];
const [start, end] = [always.startDate, always.endDate].map(date => `${date.replace(' ', 'T')}:00`);
const lasting = { _startTime: start, _endTime: end };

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
const weekly = definition => ({ ...definition, repeatDays: 7, event: { ...definition.event, _eventEndTime: moment(8, -1) } });
const goods = list => ({ _mailboxId: 5, _itemIds: list.map(good => good[0]).join(), _itemCounts: list.map(good => good[1]).join() });
const visit = (_day, fromHour, toHour, list, _buyPrice = 0) =>
  ({ _day, _startTime: moment(_day, fromHour * 3600), _endTime: moment(_day, toHour * 3600 - 1), ...goods(list), _buyPrice });

const [daily, onceAWeek, unlimited] = [1, 2, 99];
const box = (_limitedType, _boxImage, prices, contents) => ({
  _eventGroupId: 1, _limitedType, _mailId: 31, _boxFolder: 'Icon/', _boxAtlas: 'Items', _boxImage,
  _needItemTypeList: prices.map(([_itemId, _itemCount]) => ({ _itemId, _itemCount })),
  _itemTypeList: contents.map(([_itemId, _itemCount, _seed]) => ({ _itemId, _itemCount, _seed })),
});

[
  event('Login', 1, 2, normal, 60, 'lanterns', 'Seven lanterns', 'Light a lantern a day. There is something under each.', [{
    ...lasting, _allEndTime: end, _type: 2, _eventDay: 7,
    _rewardData: [[2, 50], [141, 2], [1, 3000], [145, 3], [21, 100], [2, 100], [141, 10]]
      .map(([_rewardType, _rewardValue], i) => ({ _day: i + 1, _rewardType, _rewardValue, _mailId: 3 })),
  }]),
  event('Access', 2, 5, normal, 50, 'kettle', 'Tea time', 'Stay for a cup. The biscuits get better.',
    [[0, 1, 1000], [10, 2, 20], [20, 21, 50], [30, 141, 1], [60, 2, 60]]
      .map(([_value1, ...good]) => ({ ...lasting, _day: 1, _value1, ...goods([good]) }))),
  event('TeamLevel', 3, 3, normal, 40, 'door', 'Growing up', 'Your team gets taller. We made marks on the door frame.', [{
    ...lasting, _joinEndTime: end, _levelMin: 1, _levelMax: 50,
    _rewardList: [[5, 2, 50], [10, 141, 3], [15, 2, 100], [20, 145, 5], [30, 2, 200], [40, 141, 10], [50, 2, 500]]
      .map(([_rewardLevel, _rewardType, _rewardValue]) => ({ _rewardLevel, _rewardType, _rewardValue, _mailId: 2 })),
  }]),
  event('RandomBox', 4, 6, normal, 30, 'lost', 'Lost property', 'Somebody left these. Nobody has asked for them back.', [
    box(daily, 'pouch', [[1, 1000], [2, 20]], [[1, 3000, 40], [2, 40, 30], [21, 50, 20], [141, 3, 10]]),
    box(onceAWeek, 'chest-closed', [[2, 150]], [[141, 5, 40], [145, 5, 30], [2, 300, 20], [31, 20, 10]]),
    box(unlimited, 'gift', [[1, 5000]], [[1, 2500, 50], [1, 7500, 30], [21, 20, 15], [2, 50, 5]]),
  ]),
  event('BannerReward', 5, 9, normal, 45, 'hello', 'Hello!', 'We are glad you are here. Have a present.', [{
    _bannerStartTime: start, _buttonList: [{ _buttonLangId: '@Oh, thank you!' }],
    _rewardList: [[2, 100], [141, 3]].map(([_itemId, _itemCount]) => ({ _itemId, _itemCount, _mailboxId: 1 })),
  }]),
  weekly(event('Access', 6, 4, special, 60, 'bell', 'The town bell', 'It rings twice a day. Whoever looks up gets something.',
    range(1, 7).flatMap(day => [visit(day, 9, 15, [[1, 2000], [61, 5]], 10), visit(day, 18, 24, [[21, 30], [63, 1]], 20)]))),
  weekly(event('Access', 7, 8, special, 50, 'caravan', 'The caravan', 'Five days a week it stops here, and something falls off.',
    [[1, 26, 50], [3, 145, 2], [5, 141, 2], [6, 2, 50], [7, 22, 5]].map(([day, ...good]) => visit(day, 0, 24, [good, [61, 10]])))),
  event('Banner', 8, 1, special, 40, 'market', 'Night market', 'The stalls are up, and there is something new each day.', [{
    _bannerStartTime: start, _buttonList: [{ _linkType: '4', _linkValue: '1', _buttonLangId: '@To the stalls' }],
  }]),
];
