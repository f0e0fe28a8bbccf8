// Each step raises a stone by a level: together they are enough for all.
const steps = 8;
for (const slot of range(1, 4)) {
  // The price of the way up from a step.
  for (const step of range(0, steps)) {
    row({
      id: slot * 10 + step, slot, step,
      ...(step < steps ? cost(Item.ore, 50 * (step + 1) * slot, Item.redStone, 4 * (step + 1) * slot) : {}),
    });
  }
}
