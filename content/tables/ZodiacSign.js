// Two trees of eight stars. They take relic dust from the first days to the last stage.
const bonusKinds = ['attack x', 'health x', 'defence x', 'gold %', 'critical damage +', 'skill damage +', 'boss damage %', 'experience %'];
const signs = [
  'fork', 'teacup', 'turtle', 'scales', 'arrow', 'comet', 'bull', 'owl',
  'scissors', 'yarn', 'thimble', 'button', 'needle', 'moth', 'cat', 'fish',
];
const needs = [0, 1, 1, 2, 2, 3, 3, 5];
for (const category of [1, 2]) {
  bonusKinds.forEach((what, i) => row({
    id: category * 10 + i + 1, category, folder: 'Guild/', atlas: 'Zodiac', image: signs[(category - 1) * 8 + i],
    needId: needs[i] ? category * 10 + needs[i] : 0,
    ...cost(Item.relicDust, 50 * worth(3 * (8 * (category - 1) + i) + 3)), ...bonuses([[what, (what.endsWith('x') ? 1 : 0) + 0.05 * category]]),
  }));
}
