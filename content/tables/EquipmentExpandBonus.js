/**
 * Three growing bonuses for each slot, which EquipmentExpandLevel names by the same id in bonusId.
 */
const bonusKinds = ['critical damage +', 'healing %', 'belt damage +'];
for (const slot of range(1, 3)) {
  for (const step of range(1, 3)) {
    row({ id: slot * 10 + step, ...bonuses([[bonusKinds[slot - 1], 0.01 * step, 0.0005 * step]]) });
  }
}
