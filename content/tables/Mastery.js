// Three pages of nine. A page is a small tree: one root, then rows of three, two and three.
const gifts = [['attack x', 'health x', 'defence x'], ['critical damage +', 'skill damage +', 'healing x'], ['gold %', 'boss damage %', 'cool time %']];
const images = [['attack', 'health', 'defence'], ['critical', 'magic', 'healing'], ['gold', 'boss', 'time']];
const ranks = ['', '-2', '-3'];
const places = [[0, -240], [-180, -80], [0, -80], [180, -80], [-90, 80], [90, 80], [-180, 240], [0, 240], [180, 240]];
const needs = [[], [1], [1], [1], [2, 3], [3, 4], [5], [5, 6], [6]];
const [first, gain] = growing(0.025, 9, 10);
for (const page of range(1, 3)) {
  places.forEach(([posX, posY], i) => {
    const what = gifts[page - 1][i % 3];
    row({
      id: page * 100 + i + 1, page, ...growthIcon(images[page - 1][i % 3] + ranks[Math.floor(i / 3)]), posX, posY,
      needMastery: needs[i].map(n => page * 100 + n),
      ...bonuses([[what, what === 'healing x' ? 1.02 : what.endsWith('x') ? first : what === 'cool time %' ? -0.002 : 0.01,
        what === 'healing x' ? 0.01 : what.endsWith('x') ? gain : what === 'cool time %' ? -0.002 : 0.005]]),
      levelupType: page, skillOutLine: i === 0 ? 1 : undefined, backGroundColor: ['91,184,255', '160,108,255', '255,185,56'][page - 1],
    });
  });
}
