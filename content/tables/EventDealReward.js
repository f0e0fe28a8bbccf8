// For the best single fight, and for all fights together.
const king = 25 * 36 * statUnit * strength(3);
range(1, 4).forEach(i => row({ id: i, group: 1, dealType: 1, rewardResetType: 0, point: Math.round(king * 20 ** (i - 1) / 4), rewardItemType: 61, rewardItemValue: 25 * i, mailboxId: 34 }));
range(1, 4).forEach(i => row({ id: 10 + i, group: 1, dealType: 2, rewardResetType: 1, point: Math.round(king * i), rewardItemType: 2, rewardItemValue: 20 * i, mailboxId: 34 }));

// The scarecrow that stands all year: the best fight pays each time that it has grown fourfold, the day's damage pays every day.
const straw = 25 * 36 * statUnit * strength(7);
const deal = (id, dealType, rewardResetType, point, ...prize) =>
  row({ id, group: 2, dealType, rewardResetType, point: Number(point.toPrecision(2)), ...reward(...prize), mailboxId: 34 });
range(1, 14).forEach(i => deal(100 + i, 1, 0, straw * 4 ** (i - 2), 2, 20 + 10 * i));
[[36, 50], [147, 2], [146, 2]].forEach((prize, i) => deal(201 + i, 2, 1, straw * 20 ** i, ...prize));
