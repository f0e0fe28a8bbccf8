// Ten levels of ten steps each.
const factorAt = level => totalGrowth ** (0.03 * level / 10);
for (const level of range(1, 10)) {
  row({
    id: level, level, ...picture('Heroes/', 'Heroes', `altar-${Math.ceil(level / 2)}`), needExp: 1200 * level * level,
    ...bonuses(main.map(stat => [`${stat} x`, factorAt(level - 1), (factorAt(level) - factorAt(level - 1)) / 10])),
    multiplyExp: 120 * (2 * level - 1),
  });
}
