// Each grade with the score at which it ends. The league counts the root of each hit, and climbs the first five in a week; at the
// guild boss the last takes longer than the last stage.
const ranks = [
  ['Tinkler', 1e4], ['Thumper', 5e4], ['Thunderer', 3e5], ['Wallbreaker', 2e6], ['Talk of the town', 5e7],
  ['Rafter shaker', 2e9], ['Hill mover', 3e10], ['Cloud splitter', 5e11], ['Moon denter', 1e13], ['Brimoth\'s bad dream', 1e15],
];
const colours = ['201,211,224', '180,240,138', '154,216,255', '201,165,255', '255,216,107'];
ranks.forEach(([name, point], i) => row({
  id: i + 1, name: text(name), rewardItemType: [Item.gems, Item.redStone], rewardItemValue: [20 * (i + 1), 2 * (i + 1)], point,
  mailId: 44, textGradientTop: '255,251,240', textGradientBottom: colours[i % 5],
}));
