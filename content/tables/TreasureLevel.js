/**
 * Gives both level types 15 levels, with a factor that grows by equal steps and depends on how
 * many treasures there are.
 */
const [first, gain] = growing(0.02, table('Treasure').length, 10);
for (const type of [1, 2]) {
  for (const level of range(1, 15)) {
    const factor = first + gain * (level - 1);
    // Level 7 of type 2 is row 207 and needs user level 56.
    row({
      id: type * 100 + level, type, level, needUserLevel: level * 8,
      ...(level > 1 ? cost(type === 1 ? Item.feather : Item.courage, dropPrice(type === 1 ? 0.027 : 0.013, 10, level)) : {}),
      needItemRubyValue: 0.3,
      ...bonuses(type === 1 ? [['attack x', factor]] : [['health x', factor], ['defence x', factor]]),
    });
  }
}
