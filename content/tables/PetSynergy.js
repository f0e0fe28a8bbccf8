// Name, the characteristics that the team needs, how many pets of each, and the bonus.
const synergies = [
  ['Rolling home', [1], [3], 'health %'],
  ['All ears', [2], [2], 'critical chance +'],
  ['Fairy lights', [3], [3], 'skill damage +'],
  ['Garden party', [1, 4], [1, 2], 'healing %'],
];
synergies.forEach(([name, needCharacteristicType, needCharacteristicValue, what], i) =>
  row({ id: i + 1, name: text(name), needCharacteristicType, needCharacteristicValue, ...bonuses([[what, 0.05]]) }));
