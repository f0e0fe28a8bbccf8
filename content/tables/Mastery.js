// Four pages of nine. A page is a small tree: one root, then three, two and three, drawn as a constellation.
const bonusKinds = [
  ['attack x', 'health x', 'defence x'],
  ['critical damage +', 'skill damage +', 'healing x'],
  ['gold %', 'boss damage %', 'cool time %'],
  ['damage %', 'monster damage %', 'critical chance +'],
];
const images = [['attack', 'health', 'defence'], ['critical', 'magic', 'healing'], ['gold', 'boss', 'time'],
  ['iron-will', 'monster', 'aim']];
/**
 * The first three nodes of a page use the plain image, the next three add "-2" and the last three
 * "-3": the eighth node of page 1 shows "health-3".
 */
const ranks = ['', '-2', '-3'];
const places = [
  [[0, -240], [-200, -120], [0, -70], [200, -120], [-130, 70], [130, 70], [-240, 210], [0, 240], [240, 210]],
  [[0, -240], [-250, -190], [0, -50], [250, -190], [-220, 20], [220, 20], [-200, 240], [0, 150], [200, 240]],
  [[0, -240], [-160, -170], [0, -30], [160, -170], [-170, 50], [170, 50], [-270, 200], [0, 240], [270, 200]],
  [[0, -240], [-230, -80], [0, -90], [230, -80], [-110, 60], [110, 60], [-180, 240], [0, 180], [180, 240]],
];
/**
 * Node numbers within a page, counted from 1 and shared by the four pages. The fifth node needs 2
 * and 3, which on page 2 become the ids 202 and 203. The order must match that of the places
 * above.
 */
const needs = [[], [1], [1], [1], [2, 3], [3, 4], [5], [5, 6], [6]];
/** The value at level 1, and what each level adds. */
const valuesOf = what => ({
  'healing x': [1.02, 0.01], 'cool time %': [-0.01, -0.005], 'monster damage %': [0.01, 0.01], 'critical chance +': [0.002, 0.002],
})[what] ?? (what.endsWith('x') ? growing(0.025, 9, 10) : [0.01, 0.005]);
const colours = ['91,184,255', '160,108,255', '255,185,56', '255,112,128'];
// The page number also goes in as levelupType, so the nine nodes of a page share one price list in
// MasteryLevel.
for (const page of range(1, 4)) {
  places[page - 1].forEach(([posX, posY], i) => {
    // The three kinds of a page repeat along the nine nodes, so each kind comes three times.
    const what = bonusKinds[page - 1][i % 3];
    row({
      id: page * 100 + i + 1, page, ...growthIcon(images[page - 1][i % 3] + ranks[Math.floor(i / 3)]), posX, posY,
      needMastery: needs[i].map(n => page * 100 + n),
      ...bonuses([[what, ...valuesOf(what)]]),
      levelupType: page, skillOutLine: i === 0 ? 1 : undefined, backGroundColor: colours[page - 1],
    });
  });
}
