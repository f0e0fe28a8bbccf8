// Gives six functions ten levels each; seeds fall from 50 to 5 as values rise.
for (const powerStoneFunctionType of range(1, 6)) {
  for (const functionLevel of range(1, 10)) {
    row({
      id: powerStoneFunctionType * 100 + functionLevel, powerStoneFunctionType, functionLevel,
      seed: 55 - functionLevel * 5, contentsFunctionValue: 0.01 * functionLevel,
    });
  }
}
