for (const slot of range(1, 4)) {
  for (const step of range(0, 5)) {
    row({ id: slot * 10 + step, slot, step, ...(step > 0 ? cost(215, 5 * step * slot, 31, step * slot) : {}) });
  }
}
