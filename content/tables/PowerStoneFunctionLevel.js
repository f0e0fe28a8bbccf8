for (const powerStoneFunctionType of range(1, 6)) {
  for (const functionLevel of range(1, 5)) {
    row({
      id: powerStoneFunctionType * 10 + functionLevel, powerStoneFunctionType, functionLevel,
      seed: 60 - functionLevel * 10, contentsFunctionValue: 0.01 * functionLevel,
    });
  }
}
