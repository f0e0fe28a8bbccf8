// Fifteen rows of eight cells: treasures here and there, a few steps to find, the great prize on the way and the exit at the end.
const Normal = 0, Treasure = 1, Steps = 2, Exit = 3, Prize = 4;
const lastFloor = 3, lastRow = 14, mostTreasures = 14, stepsFound = 5;
for (const id of range(1, lastFloor)) {
  let treasures = 0;
  const typeOf = (mapRow, cell) => {
    if (mapRow === 0) {
      return Normal;
    }
    if (mapRow === lastRow && cell === 4) {
      return Exit;
    }
    if (mapRow === 10 && cell === (id * 3) % 8) {
      return Prize;
    }
    if ((mapRow * 5 + cell * 3 + id) % 11 === 0 && treasures < mostTreasures) {
      treasures++;
      return Treasure;
    }
    return (mapRow * 3 + cell * 7 + id) % 23 === 0 ? Steps : Normal;
  };
  const values = { [Steps]: stepsFound, [Exit]: Math.min(id + 1, lastFloor) };
  for (const mapRow of range(0, lastRow)) {
    const cellType = range(0, 7).map(cell => typeOf(mapRow, cell));
    row({ id, mapRow, cellType, cellValue: cellType.map(type => values[type] ?? 0) });
  }
}
