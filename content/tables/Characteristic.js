// Ten things that build character, from the middle outwards.
const nodes = [
  ['Early riser', 'potion-red'], ['Firm handshake', 'sword'], ['Thick skin', 'armour'], ['Good manners', 'scroll'], ['Long breath', 'potion-blue'],
  ['Quick wit', 'spell-book'], ['Big appetite', 'herb'], ['Steady hands', 'bow'], ['Warm heart', 'charm'], ['Iron will', 'helmet'],
];
nodes.forEach(([name, image], i) => row({
  id: i + 1, name: text(name), ...icon(image), x: (i % 2 ? 1 : -1) * (i > 0 ? 1 : 0), y: Math.ceil(i / 2), connectLine: i, levelUpType: i + 1,
}));
