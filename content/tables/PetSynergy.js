// Name, the characteristics that the team needs, how many pets of each, and the bonus.
const synergies = [
  ['Rolling home', [1], [3], 'health %', 0.05],
  ['All ears', [2], [2], 'critical chance +', 0.05],
  ['Fairy lights', [3], [3], 'skill damage +', 0.05],
  ['Garden party', [1, 4], [1, 2], 'skill cost +', -2],
];
synergies.forEach(([name, needCharacteristicType, needCharacteristicValue, ...bonus], i) =>
  row({ id: i + 1, name: text(name), needCharacteristicType, needCharacteristicValue, ...bonuses([bonus]) }));
