// For the best single fight, and for all fights together.
const king = 25 * 36 * strength(3);
range(1, 4).forEach(i => row({ id: i, group: 1, dealType: 1, rewardResetType: 0, point: Math.round(king * i / 4), rewardItemType: 61, rewardItemValue: 10 * i, mailboxId: 34 }));
range(1, 4).forEach(i => row({ id: 10 + i, group: 1, dealType: 2, rewardResetType: 1, point: Math.round(king * i), rewardItemType: 2, rewardItemValue: 20 * i, mailboxId: 34 }));

// The scarecrow that stands all year: each doubling of the best fight pays once, the day's damage pays every day.
const straw = 25 * 36 * strength(7);
const deal = (id, dealType, rewardResetType, point, ...prize) =>
  row({ id, group: 2, dealType, rewardResetType, point: Number(point.toPrecision(2)), ...reward(...prize), mailboxId: 34 });
range(1, 12).forEach(i => deal(100 + i, 1, 0, straw * 2 ** (i - 3), 2, 20 + 10 * i));
range(1, 3).forEach(i => deal(200 + i, 2, 1, straw * 4 ** (i - 1), 36, 10 * i));
