// Ten levels of ten steps each. The last three wait for what a month leaves over.
const needExp = level => level < 7 ? 1200 * level ** 2 : 75000 * 2 ** (level - 7);
const factorAt = level => totalGrowth ** (0.03 * level / 10);
for (const level of range(1, 10)) {
  row({
    id: level, level, ...picture('Heroes/', 'Heroes', `altar-${Math.ceil(level / 2)}`), needExp: needExp(level),
    ...bonuses(main.map(stat => [`${stat} x`, factorAt(level - 1), (factorAt(level) - factorAt(level - 1)) / 10])),
    multiplyExp: (needExp(level) - needExp(level - 1)) / 10,
  });
}
