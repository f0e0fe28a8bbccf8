// Each row asks three redStone more than the last: 2 for holdCount 0, 17 for 5.
for (const holdCount of range(0, 5)) {
  row({ id: holdCount + 1, magicType: 1, holdCount, ...cost(Item.redStone, 2 + holdCount * 3) });
}
