// By the rank that the player's next fight should bring: the two who stand above it, and the two below. A slot is a place among the others.
for (const rank of range(1, 183)) {
  const first = Math.max(1, rank - 2);
  row({ id: rank, minRanking: rank, maxRanking: rank, slot1: first, slot2: first + 1, slot3: first + 2, slot4: first + 3 });
}
