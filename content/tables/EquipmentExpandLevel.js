// Lifts the level cap of slots 1 to 3 in three steps, to 30, 40 and 50, and that of artifacts in
// two, to 15 and 20.
for (const slot of range(1, 3)) {
  for (const step of range(1, 3)) {
    row({
      id: slot * 10 + step, expandLevelType: slot, expandLevel: step, maxLevel: 20 + step * 10, bonusId: slot * 10 + step,
      ...cost(slot === 2 ? Item.crystal : Item.ore, 20 * step ** 3, Item.redStone, 5 * step),
      multiplyValue: 0.5, levelUpPriceMultiplyValue: 1 + step * 0.5,
    });
  }
}

// Artifacts.
for (const step of range(1, 2)) {
  // Ids 111 and 112 stay clear of the 11 to 33 above.
  row({
    id: 110 + step, expandLevelType: 11, expandLevel: step, maxLevel: 10 + step * 5,
    ...cost(Item.skillDust, 200 * step, Item.redStone, 5 * step), multiplyValue: 0.5, levelUpPriceMultiplyValue: 1 + step * 0.5,
  });
}
