// Summon chains of three steps: number of the chain, then of the step. Each step pays once, the last again and again.
for (const chain of range(1, 9)) {
  const ticket = Item.weaponTicket + chain - 1;
  for (const step of range(1, 3)) {
    row({ gachaIndex: chain * 100 + step, rewardType: 1, itemId: [ticket], itemValue: [5 * step] });
  }
  row({ gachaIndex: chain * 100 + 3, rewardType: 2, rewardCondition: 100, itemId: [ticket], itemValue: [10] });
}
