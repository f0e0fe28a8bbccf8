// The price of the next treasure for who owns so many.
[[0, 200], [2, 3200], [4, 50000], [6, 800000], [8, 4000000], [10, 20000000]].forEach(([treasureCount, gold], i) =>
  row({ id: i + 1, treasureCount, ...cost(Item.gold, gold) }));
