// A month of mornings. Day 0 only shows what the purchase itself gives.
row({ id: 100, shopId: 5001, rewardDay: 0, mailId: 12, rewardItemType: [Item.gems], rewardItemValue: [300] });
for (const rewardDay of range(1, 30)) {
  const endsWeek = rewardDay % 7 === 0;
  row({
    id: rewardDay, shopId: 5001, rewardDay, mailId: 12,
    rewardItemType: endsWeek ? [Item.gems, Item.weaponTicket] : [Item.gems], rewardItemValue: endsWeek ? [100, 5] : [50],
  });
}
