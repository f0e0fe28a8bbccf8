// One relic for each normal stage: something that somebody lost there a long time ago.
const belongings = [
  ['straw-hat', 'pitchfork', 'watering-can', 'carrot', 'milk-churn', 'horseshoe'],
  ['saw', 'stump', 'acorn', 'bird-house', 'map', 'lunch-basket'],
  ['pickaxe', 'miner-helmet', 'ear-trumpet', 'mine-cart', 'dynamite', 'canary'],
  ['satchel', 'post-horn', 'scarf', 'ice-skate', 'frozen-letter', 'mitten'],
  ['chef-hat', 'frying-pan', 'rolling-pin', 'stew-pot', 'chilli', 'cleaver'],
  ['sceptre', 'royal-globe', 'throne', 'chess-king', 'slipper', 'seal'],
  ['key-ring', 'halberd', 'owl', 'nightcap', 'pocket-watch', 'spyglass'],
  ['beads', 'gong', 'sandals', 'teapot', 'bonsai', 'umbrella'],
];
const [first, gain] = growing(0.05, 48, 10);
belongings.forEach((images, g) => images.forEach((image, i) => row({
  id: (g + 1) * 10 + i + 1, relicGroup: g < 7 ? g + 1 : 11, stage: i + 1, ...relicIcon(image),
  ...cost(26, 5 * worth(g * 6 + i + 1)), needItemRubyValue: 1, ...bonuses([[`${main[i % 3]} x`, first, gain]]),
})));
