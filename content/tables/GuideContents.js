// Small detours. Each opens when the guide has passed the mission named.
const detours = [
  [11, 9, 'Build some character'], [2, 13, 'Look at your habits'], [1, 13, 'Visit the old training post'], [6, 19, 'Look in on the pets'],
  [7, 19, 'Summon a pet'], [8, 19, 'Take a pet along'], [5, 25, 'Look at the patterns'], [3, 25, 'March in the marching season'],
  [4, 25, 'Collect what the marchers dropped'], [9, 30, 'Stand up for your guild'], [10, 30, 'Ask the stars'],
];
detours.forEach(([type, openCondition, name], i) =>
  row({ id: i + 1, name: text(name), openCondition, type, order: i + 1, rewardType: 2, rewardValue: 50 }));
