// One relic for each normal stage: something that somebody lost there a long time ago.
const belongings = [
  [['Straw hat', 'straw-hat'], ['Bent pitchfork', 'pitchfork'], ['Watering can', 'watering-can'],
    ['Prize carrot', 'carrot'], ['Milk churn', 'milk-churn'], ['Lucky horseshoe', 'horseshoe']],
  [['Tired saw', 'saw'], ['Favourite stump', 'stump'], ['Giant acorn', 'acorn'],
    ['Bird house', 'bird-house'], ['The wrong map', 'map'], ['Lunch basket', 'lunch-basket']],
  [['Blunt pickaxe', 'pickaxe'], ['Dented helmet', 'miner-helmet'], ['Ear trumpet', 'ear-trumpet'],
    ['Runaway cart', 'mine-cart'], ['Damp dynamite', 'dynamite'], ['Loud canary', 'canary']],
  [['Heavy satchel', 'satchel'], ['Post horn', 'post-horn'], ['Endless scarf', 'scarf'],
    ['The left skate', 'ice-skate'], ['Frozen letter', 'frozen-letter'], ['Lonely mitten', 'mitten']],
  [['Singed chef\'s hat', 'chef-hat'], ['Frying pan', 'frying-pan'], ['Rolling pin', 'rolling-pin'],
    ['Stew pot', 'stew-pot'], ['Angry chilli', 'chilli'], ['Trusty cleaver', 'cleaver']],
  [['Worn sceptre', 'sceptre'], ['Royal globe', 'royal-globe'], ['Hard throne', 'throne'],
    ['Chess king', 'chess-king'], ['Royal slipper', 'slipper'], ['Great seal', 'seal']],
  [['Ring of keys', 'key-ring'], ['Leaning halberd', 'halberd'], ['Watchful owl', 'owl'],
    ['Nightcap', 'nightcap'], ['Slow watch', 'pocket-watch'], ['Spyglass', 'spyglass']],
  [['Wooden beads', 'beads'], ['Quiet gong', 'gong'], ['Unworn sandals', 'sandals'],
    ['Patient teapot', 'teapot'], ['Tiny tree', 'bonsai'], ['Paper umbrella', 'umbrella']],
];
// The place in the list gives a region its ids, its group and its depth, so a new region can't be
// slipped in between without renumbering those after it. The eighth region has group 11, not 8.
belongings.forEach((things, g) => {
  // Those of the last region cost far more, and add more.
  const [first, gain] = growing(g < 7 ? 0.05 : 0.12, 48, 10);
  // The third thing of the second region gets id 23, stage 3 and depth 1 * 6 + 3 = 9. The six in
  // that sum is the number of things per region. RelicLevel works the same depth out again from
  // group and stage, turning group 11 back into the eighth region, so both must change together.
  things.forEach(([name, image], i) => row({
    id: (g + 1) * 10 + i + 1, relicGroup: g < 7 ? g + 1 : 11, stage: i + 1, name: text(name), ...relicIcon(image),
    ...cost(Item.relicDust, 5 * worth(g * 6 + i + 1)), needItemRubyValue: 0.25, ...bonuses([[`${main[i % 3]} x`, first, gain]]),
  }));
});
