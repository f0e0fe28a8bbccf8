// Long roads, each with a row of parcels beside it and a second row for whoever has its key from the shop.
const road = (id, name, goal, criteriaType, criteriaValue, cells) => row({
  id, order: id, buttonName: text(name), description: text(goal), ...icon('trophy'), criteriaType, criteriaCondition: 0, criteriaValue,
  rewardItemType: criteriaValue.map((_, i) => [2, 21, 141, 26][i % 4]), rewardItemValue: criteriaValue.map((_, i) => [50, 100, 3, 100][i % 4]),
  premiumRewardItemType: criteriaValue.map((_, i) => [2, 22, 145, 31][i % 4]), premiumRewardItemValue: criteriaValue.map((_, i) => [200, 20, 10, 10][i % 4]),
  ...cells,
});
const roads = { group: 1, groupName: text('Long roads') };
const habits = { group: 2, groupName: text('Good habits') };

road(1, 'The road up', 'Reach team level {0}', 1, range(1, 15).map(i => i * 5), { ...roads, stepGroup: 1, step: 1 });
road(2, 'The road further up', 'Reach team level {0}', 1, range(1, 15).map(i => 75 + i * 5), { ...roads, stepGroup: 1, step: 2 });
road(3, 'The road onward', 'Clear stage {1}-{0}', 29, range(1, 10).map(i => i * 3), { ...roads, step: 1 });
road(4, 'The hunt', 'Defeat {0:N0} monsters', 2, range(1, 12).map(i => i * i * 1000), { ...habits, step: 1 });
road(5, 'The regular', 'Log in on {0} days', 81, range(1, 10).map(i => i * 3), { ...habits, step: 1 });
