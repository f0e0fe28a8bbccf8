// Each step raises a stone by a level: together they are enough for all.
const steps = 15;
for (const slot of range(1, 4)) {
  // The price of the way up from a step.
  for (const step of range(0, steps)) {
    // The last steps wait until all slots are well on their way: each costs as much as in the dearest slot.
    const share = (step + 1) * (step < 8 ? slot : 4);
    row({
      id: slot * 100 + step, slot, step,
      ...(step < steps ? cost(Item.ore, 50 * share, Item.redStone, 4 * share) : {}),
    });
  }
}
