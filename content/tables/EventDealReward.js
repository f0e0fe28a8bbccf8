// For the best single fight, and for all fights together.
const king = 25 * 36 * strength(3);
range(1, 4).forEach(i => row({ id: i, group: 1, dealType: 1, rewardResetType: 0, point: Math.round(king * i / 4), rewardItemType: 61, rewardItemValue: 10 * i, mailboxId: 34 }));
range(1, 4).forEach(i => row({ id: 10 + i, group: 1, dealType: 2, rewardResetType: 1, point: Math.round(king * i), rewardItemType: 2, rewardItemValue: 20 * i, mailboxId: 34 }));
