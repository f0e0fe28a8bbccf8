// By the rank that the player's next fight should bring: two who stand a little above it, and two below. A slot is a place in the ranking.
const width = 8;
for (const id of range(1, 23)) {
  const first = 1 + width * (id - 1);
  row({
    id, minRanking: first, maxRanking: first + width - 1,
    slot1: Math.max(1, first - 8), slot2: Math.max(4, first - 2), slot3: first + 9, slot4: first + 15,
  });
}
