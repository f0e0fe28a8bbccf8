/**
 * Writes four skill grades with ids 1 to 4; names, tops and bottoms share one index, so keep their
 * order alike.
 */
const tops = ['180,240,138', '154,216,255', '201,165,255', '255,216,107'];
const bottoms = ['60,142,63', '36,114,200', '98,57,184', '184,101,27'];
['Fine', 'Rare', 'Epic', 'Legendary'].forEach((name, i) => row({
  skillGrade: i + 1, name: text(name), battlePointLevelValue: i + 1, battlePointFameValue: 10 * (i + 1),
  textColor: tops[i], bgGradientTop: tops[i], bgGradientBottom: bottoms[i],
}));
