// Each grade with the score at which it ends. The league counts the root of each hit, and climbs the first five in a week; at the
// guild boss the last takes longer than the last stage.
const ranks = [
  ['Tinklers', 1e4], ['Thumpers', 5e4], ['Thunderers', 3e5], ['Wallbreakers', 2e6], ['Talk of the town', 5e7],
  ['Rafter shakers', 2e9], ['Hill movers', 3e10], ['Cloud splitters', 5e11], ['Moon denters', 1e13], ['Brimoth\'s bad dream', 1e15],
];
const colours = ['201,211,224', '180,240,138', '154,216,255', '201,165,255', '255,216,107'];
ranks.forEach(([name, point], i) => row({
  id: i + 1, name: text(name), rewardItemType: [Item.gems, Item.redStone], rewardItemValue: [20 * (i + 1), 2 * (i + 1)], point,
  mailId: 44, textGradientTop: '255,251,240', textGradientBottom: colours[i % 5],
}));
