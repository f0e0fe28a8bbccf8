// Two pools: for legends and for habits. Better ones are rarer.
const pools = [['attack %', 'critical damage +', 'boss damage %'], ['health %', 'skill damage +', 'healing %']];
pools.forEach((pool, p) => pool.forEach((what, i) => range(1, 4).forEach(magicGrade => row({
  id: (p + 1) * 100 + i * 10 + magicGrade, randomOptionType: p + 1, magicGrade, ...bonuses([[what, 0.01 * magicGrade]]), seed: [60, 28, 10, 2][magicGrade - 1],
}))));
