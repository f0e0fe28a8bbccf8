// Summon offers: nine chains of three steps. A chain draws what stands in its list, the best last; each step reaches further. Where
// a player soon has them all, each summon brings a gift.
const steps = [30, 135, 0];
const chains = [
  { name: '400201', price: 30, opens: 0, free: true, items: range(1101, 1116), jumps: true },
  { name: '400202', price: 30, opens: 2, items: range(1201, 1216), jumps: true },
  { name: '400203', price: 30, opens: 7, items: range(1301, 1316), jumps: true },
  { name: '400204', price: 60, opens: 11, items: range(1401, 1406) },
  { name: '400205', price: 60, opens: 1, free: true, items: range(5001, 5018) },
  { name: '@Artifact summon', price: 80, opens: 5, items: range(2101, 2112), gift: [Item.redStone, 2] },
  { name: '@Soul stone summon', price: 60, opens: 15, items: range(3001, 3003), counts: [1, 2, 3, 4, 5] },
  { name: '@Pet summon', price: 120, opens: 9, items: range(3101, 3106), gift: [Item.gems, 20] },
  // Heroes cost no gems: they come once a day or for a ticket, and bring some.
  { name: '@Hero summon', currency: Item.heroTicket, price: 1, opens: 10, free: true, items: range(1, 6), kind: 1, gift: [Item.gems, 20] },
];

/**
 * Equipment comes in sixteen grades, and a few pieces of one make the next: a step draws from some of them. Of everything
 * else each step has all, with better chances for the good.
 */
const gradeRanges = [{ from: 0, to: 4, falloff: 0.5 }, { from: 2, to: 8, falloff: 0.5 }, { from: 3, to: 13, falloff: 0.6 }];
const falloffs = [0.75, 0.8, 0.85];
const weights = ({ items, jumps }, step) => {
  const { from, to, falloff } = gradeRanges[step];
  return jumps
    ? items.map((_, i) => i < from || i > to ? 0 : Math.round(1000 * falloff ** (i - from)))
    : items.map((_, i) => Math.max(1, Math.round(1000 * falloffs[step] ** i)));
};
const [_startTime, _endTime] = [always.startDate, always.endDate].map(date => `${date.replace(' ', 'T')}:00`);

chains.flatMap((chain, i) => steps.map((complete, step) => {
  const id = (i + 1) * 100 + step + 1;
  const counts = [...chain.counts ?? [1, 10], ...(step === 2 && !chain.counts ? [30] : [])];
  return {
    _idx: id, _gachaGroupId: id, _startTime, _endTime, _order: i + 1,
    _name: [chain.name], _buttonUrl: [`{host}/img/offer${i + 1}.png`],
    _saleType: chain.currency ?? Item.paidGems, _price: chain.price, _itemId: Item.weaponTicket + i, _itemCount: 1,
    _openLevel: 1, _openStage: chain.opens,
    _gachaCountList: counts, _freeSaleCoolTimeList: counts.map((_, button) => chain.free && button === 0 ? 86400 : 0),
    _isGradeJump: chain.jumps ?? false, _stepGroup: i + 1, _step: step + 1, _stepCompleteValue: complete, _limitedType: 1, _limitCount: 0,
    ...(chain.gift ? { _eventRewardItemIdList: [chain.gift[0]], _eventRewardItemCountList: [chain.gift[1]] } : {}),
    _gachaDataList: weights(chain, step).flatMap((weight, n) => weight > 0
      ? [{ _idx: n + 1, _groupId: id, _characterId: chain.items[n], _characterSeed: weight, _type: chain.kind ?? 2, _count: 1 }] : []),
  };
}));
