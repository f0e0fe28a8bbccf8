// Rounds last a minute. All pay town coins: the screens add the yields up.
for (const [facilityType, yields, priceScale] of [[1, 20, 100], [2, 30, 200]]) {
  for (const level of range(1, 10)) {
    row({
      id: facilityType * 100 + level, facilityType, level, ...(level > 1 ? cost(Item.townCoin, priceScale * level * level) : {}),
      profitTime: 1, profitItemType: Item.townCoin, profitItemValue: yields * level, profitMaxCount: 480,
    });
  }
}
