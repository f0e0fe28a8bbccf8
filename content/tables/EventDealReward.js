// Rewards for the best single fight, and for all fights of a day together.
const Best = { dealType: 1, rewardResetType: 0 }, Daily = { dealType: 2, rewardResetType: 1 };
const deal = (id, group, kind, point, ...prize) =>
  row({ id, group, ...kind, point: Number(point.toPrecision(2)), ...reward(...prize), mailboxId: 34 });

// The festival's scarecrows. The masked one pays for points: the root of a fight's damage.
const festivalUnit = 25 * 36 * statUnit * strength(3);
for (const [group, first, points] of [[1, 0, damage => damage], [3, 20, Math.sqrt]]) {
  range(1, 4).forEach(i => deal(first + i, group, Best, points(festivalUnit * 20 ** (i - 1) / 4), Item.festivalCoin, 25 * i));
  range(1, 4).forEach(i => deal(first + 10 + i, group, Daily, points(festivalUnit) * i, Item.gems, 20 * i));
}

// The scarecrow that stands all year: the best fight pays each time that it has grown fourfold, the day's damage pays every day.
const fieldUnit = 25 * 36 * statUnit * strength(7);
range(1, 14).forEach(i => deal(100 + i, 2, Best, fieldUnit * 4 ** (i - 2), Item.gems, 20 + 10 * i));
[[Item.cloth, 500], [Item.soulStoneTicket, 2], [Item.artifactTicket, 2]]
  .forEach((prize, i) => deal(201 + i, 2, Daily, fieldUnit * 20 ** i, ...prize));
