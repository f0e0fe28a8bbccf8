for (const slot of range(1, 4)) {
  // The price of the way up from a step.
  for (const step of range(0, 5)) {
    row({ id: slot * 10 + step, slot, step, ...(step < 5 ? cost(Item.ore, 3 * (step + 1) * slot, Item.redStone, (step + 1) * slot) : {}) });
  }
}
