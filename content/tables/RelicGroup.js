/**
 * Gives each relic group an owner's name and a small bonus.
 */
const owners = [
  'The first farmer', 'The lost woodcutter', 'The deaf miner', 'The cold messenger',
  'The brave cook', 'The last king', 'The night watchman', 'The upside-down monk',
];
// Owners are matched by position; the jump to 11 follows the groups in Relic.
[1, 2, 3, 4, 5, 6, 7, 11].forEach((world, i) => row({ id: world, name: text(owners[i]), world, ...bonuses([[`${main[i % 3]} %`, 0.02]]) }));
