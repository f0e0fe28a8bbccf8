// Two trees of eight stars.
const bonusKinds = ['attack %', 'health %', 'defence %', 'gold %', 'critical damage +', 'skill damage +', 'boss damage %', 'experience %'];
const signs = [
  'fork', 'teacup', 'turtle', 'scales', 'arrow', 'comet', 'bull', 'owl',
  'scissors', 'yarn', 'thimble', 'button', 'needle', 'moth', 'cat', 'fish',
];
const needs = [0, 1, 1, 2, 2, 3, 3, 5];
for (const category of [1, 2]) {
  bonusKinds.forEach((what, i) => row({
    id: category * 10 + i + 1, category, folder: 'Guild/', atlas: 'Zodiac', image: signs[(category - 1) * 8 + i],
    needId: needs[i] ? category * 10 + needs[i] : 0,
    ...cost(Item.relicDust, 100 * category * (i + 1) ** 2), ...bonuses([[what, 0.01 * category]]),
  }));
}
