// The price goes on where that of the skill's own 50 levels ends.
const ownLevels = 50;
for (const level of range(0, 20)) {
  row({
    id: level + 1, levelUpType: 1, level, ...(level > 0 ? cost(Item.skillDust, price(1, ownLevels, ownLevels + level)) : {}),
    ...bonuses([['skill damage +', 0.005 * level]]),
  });
}
