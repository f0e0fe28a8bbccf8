// Nodes take turns with the main stats. Each needs three levels of the one that it grows out of.
for (const node of range(1, 10)) {
  const parent = +table('Characteristic')[node - 1].connectLine;
  for (const level of range(1, 10)) {
    const [first, gain] = growing(0.025, 10, 10);
    row({
      id: node * 100 + level, type: node, level,
      ...(parent ? { needCharacteristicType: parent, needCharacteristicLevel: 3 } : {}),
      ...cost(Item.traitPoints, 2 * node + dropPrice(0.03, 10, level)), ...bonuses([[`${main[node % 3]} x`, first + gain * (level - 1)]]),
    });
  }
}
