// A month of mornings
for (const rewardDay of range(1, 30)) {
  const sunday = rewardDay % 7 === 0;
  row({ id: rewardDay, shopId: 5001, rewardDay, mailId: 12, rewardItemType: sunday ? [2, 141] : [2], rewardItemValue: sunday ? [100, 5] : [50] });
}
