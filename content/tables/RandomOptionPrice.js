for (const randomOptionPriceType of [1, 2]) {
  for (const holdCount of range(0, 4)) {
    row({ randomOptionPriceType, holdCount, ...cost(randomOptionPriceType === 1 ? 31 : 22, 2 * (holdCount + 1) ** 2) });
  }
}
