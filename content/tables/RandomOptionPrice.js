// Prices grow with the square of the held options plus one: 2, 8, 18, 32, 50.
for (const randomOptionPriceType of [1, 2]) {
  for (const holdCount of range(0, 4)) {
    const item = randomOptionPriceType === 1 ? Item.redStone : Item.skillEssence;
    row({ randomOptionPriceType, holdCount, ...cost(item, 2 * (holdCount + 1) ** 2) });
  }
}
