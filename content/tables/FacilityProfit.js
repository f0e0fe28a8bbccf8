// Rounds last a minute.
for (const [facilityType, profitItemType, yields] of [[1, 55, 20], [2, 1, 20]]) {
  for (const level of range(1, 10)) {
    row({
      id: facilityType * 100 + level, facilityType, level, ...(level > 1 ? cost(55, 100 * level * level) : {}), profitTime: 1, profitItemType,
      profitItemValue: Math.round(yields * (facilityType === 1 ? level : worth(3 * level))), profitMaxCount: 480,
    });
  }
}
