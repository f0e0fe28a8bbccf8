// Crafted from materials. The first of a kind must be owned before the next can be made.
const make = (id, facilityType, productItem, price, what, maxCount, condition) => row({
  id, facilityType, productItem, ...cost(...price), conditionItemType: condition ?? 0, conditionItemCount: condition ? 1 : 0, maxCount,
  ...bonuses([[what, 0.01, 0.002]]),
});
// The bonus counts all that are owned, so these goods come from nowhere else.
make(1, 21, Item.ringPolish, [Item.herbs, 20, Item.townCoin, 100], 'ring damage +', 5);
make(2, 21, Item.ringStand, [Item.wood, 30, Item.townCoin, 200], 'ring damage +', 5, Item.ringPolish);
make(3, 21, Item.jewellersGlass, [Item.crystal, 40, Item.townCoin, 400], 'ring damage +', 5, Item.ringStand);
make(4, 22, Item.nightLight, [Item.townCoin, 3000, Item.herbs, 60], 'healing %', 10);
make(5, 22, Item.misersLamp, [Item.townCoin, 8000, Item.wood, 120], 'gold %', 10, Item.nightLight);
make(6, 22, Item.findersLantern, [Item.townCoin, 16000, Item.ore, 240], 'finds %', 10, Item.misersLamp);
