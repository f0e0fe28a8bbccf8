// Two long roads, each with a row of parcels beside it and a second row for the generous.
const road = (id, name, story, criteriaType, criteriaValue, shopId, cells) => row({
  id, order: id, buttonName: text(name), description: text(story), ...icon('trophy'), criteriaType, criteriaCondition: 0, criteriaValue,
  rewardItemType: criteriaValue.map((_, i) => [2, 21, 141, 26][i % 4]), rewardItemValue: criteriaValue.map((_, i) => [50, 100, 3, 100][i % 4]),
  premiumRewardItemType: criteriaValue.map((_, i) => [2, 22, 145, 31][i % 4]), premiumRewardItemValue: criteriaValue.map((_, i) => [200, 20, 10, 10][i % 4]),
  stepGroup: 1, step: id, group: 1, groupName: text('Long roads'), ...cells,
});
road(1, 'The road up', 'Every few team levels somebody left a parcel by the road.', 1, range(1, 15).map(i => i * 5));
road(2, 'The road further up', 'The air is thinner here. The parcels are not.', 1, range(1, 15).map(i => 75 + i * 5));
