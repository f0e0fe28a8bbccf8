// Nodes take turns with the main stats, and each has something of its own as well: its name tells what. Each needs three levels of the
// one that it grows out of.
const habits = [
  ['fresh damage %', 0.003], ['heavy hits %', 0.005], ['damage taken %', -0.005], ['critical damage taken %', 0.02], ['skill reach %', 0.01],
  ['training %', 0.002], ['healing by hits +', 0.0001], ['worn down %', 0.001], ['crowd damage %', 0.005], ['damage taken in need %', -0.01],
];
for (const node of range(1, 10)) {
  const parent = +table('Characteristic')[node - 1].connectLine;
  for (const level of range(1, 15)) {
    const [first, gain] = growing(0.025, 10, 10);
    const [habit, share] = habits[node - 1];
    row({
      id: node * 100 + level, type: node, level,
      ...(parent ? { needCharacteristicType: parent, needCharacteristicLevel: 3 } : {}),
      ...cost(Item.traitPoints, 2 * node + dropPrice(0.03, 10, level)),
      ...bonuses([[`${main[node % 3]} x`, first + gain * (level - 1)], [habit, share * level]]),
    });
  }
}
