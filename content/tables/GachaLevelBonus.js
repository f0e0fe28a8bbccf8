// Summon chains of three steps: number of the chain, then of the step. Each step pays once, the last again and again.
for (const chain of range(1, 9)) {
  for (const step of range(1, 3)) {
    row({ gachaIndex: chain * 100 + step, rewardType: 1, itemId: [140 + chain], itemValue: [5 * step] });
  }
  row({ gachaIndex: chain * 100 + 3, rewardType: 2, rewardCondition: 100, itemId: [140 + chain], itemValue: [10] });
}
