// Two pools: for legends and for passive skills. Better ones are rarer.
const pools = [['attack %', 'critical damage +', 'boss damage %'], ['health %', 'skill damage +', 'healing %']];
const weights = [500, 280, 130, 60, 24, 6];
pools.forEach((pool, p) => pool.forEach((what, i) => range(1, 6).forEach(magicGrade => row({
  id: (p + 1) * 100 + i * 10 + magicGrade, randomOptionType: p + 1, magicGrade, ...bonuses([[what, 0.01 * magicGrade]]),
  seed: weights[magicGrade - 1],
}))));
