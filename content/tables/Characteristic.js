// Ten traits, from the trunk upwards. Each grows out of an earlier one, as the limbs of the tree's picture do.
const parents = [0, 1, 1, 2, 2, 3, 3, 4, 5, 7];
const nodes = [
  'Early riser', 'Firm handshake', 'Thick skin', 'Good manners', 'Long breath',
  'Quick wit', 'Big appetite', 'Steady hands', 'Warm heart', 'Iron will',
];
nodes.forEach((name, i) => row({
  id: i + 1, name: text(name), ...growthIcon(name.toLowerCase().replace(' ', '-')),
  connectLine: parents[i], levelUpType: i + 1,
}));
