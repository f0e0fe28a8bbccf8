// Fifteen rows of eight cells: treasures here and there, a few steps to find, the great prize on the way and the exit at the end.
const Normal = 0, Treasure = 1, Steps = 2, Exit = 3, Prize = 4;
for (const id of range(1, 3)) {
  let treasure = 0;
  for (const mapRow of range(0, 14)) {
    const cellType = range(0, 7).map(cell =>
      mapRow === 14 && cell === 4 ? Exit
        : mapRow === 10 && cell === (id * 3) % 8 ? Prize
          : (mapRow * 5 + cell * 3 + id) % 11 === 0 && treasure < 14 && mapRow > 0 ? (treasure++, Treasure)
            : (mapRow * 3 + cell * 7 + id) % 23 === 0 && mapRow > 0 ? Steps : Normal);
    row({ id, mapRow, cellType, cellValue: cellType.map(type => type === Steps ? 5 : type === Exit ? Math.min(id + 1, 3) : 0) });
  }
}
