// Made from what lies about. The first of a kind must be owned before the next can be made.
const make = (id, facilityType, productItem, price, what, maxCount, condition) => row({
  id, facilityType, productItem, ...cost(...price), conditionItemType: condition ?? 0, conditionItemCount: condition ? 1 : 0, maxCount,
  ...bonuses([[what, 0.01, 0.002]]),
});
make(1, 21, 1401, [211, 20, 55, 100], 'ring damage +', 5);
make(2, 21, 1402, [212, 30, 55, 200], 'ring damage +', 5, 1401);
make(3, 21, 1403, [213, 40, 55, 400], 'ring damage +', 5, 1402);
// The bonus counts all that are owned, so these come from nowhere else.
make(4, 22, 241, [55, 3000, 211, 60], 'healing %', 10);
make(5, 22, 242, [55, 8000, 212, 120], 'gold %', 10, 241);
make(6, 22, 243, [55, 16000, 215, 240], 'finds %', 10, 242);
