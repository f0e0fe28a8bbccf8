// Ten things that build character, from the middle outwards.
const nodes = [
  'Early riser', 'Firm handshake', 'Thick skin', 'Good manners', 'Long breath', 'Quick wit', 'Big appetite', 'Steady hands', 'Warm heart', 'Iron will',
];
nodes.forEach((name, i) => row({
  id: i + 1, name: text(name), ...growthIcon(name.toLowerCase().replace(' ', '-')),
  x: (i % 2 ? 1 : -1) * (i > 0 ? 1 : 0), y: Math.ceil(i / 2), connectLine: i, levelUpType: i + 1,
}));
