// Small detours. Each opens when the guide has passed the stage named.
const detours = [
  [11, 4, 'Build some character'], [2, 6, 'Look at your habits'], [1, 6, 'Visit the old training post'], [6, 9, 'Look in on the pets'],
  [7, 9, 'Summon a pet'], [8, 9, 'Take a pet along'], [5, 14, 'Look at the patterns'], [3, 14, 'March in the marching season'],
  [4, 14, 'Collect what the marchers dropped'], [10, 16, 'Ask the stars'], [9, 18, 'Stand up for your guild'],
];
detours.forEach(([type, stage, name], i) =>
  row({ id: i + 1, name: text(name), openCondition: guideTo(stage), type, order: i + 1, rewardType: 2, rewardValue: 50 }));
