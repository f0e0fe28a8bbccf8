// One relic for each normal stage: something that somebody lost there a long time ago.
const things = ['Spoon', 'Button', 'Left boot', 'Tooth', 'Letter', 'Bell'];
const images = ['relic-cup', 'charm', 'boots', 'crystal', 'scroll', 'trophy'];
const owners = ['the first farmer', 'the lost woodcutter', 'the deaf miner', 'the cold messenger', 'the brave cook', 'the last king', 'the night watchman', 'the upside-down monk'];
const [first, gain] = growing(0.05, 48, 10);
owners.forEach((owner, g) => things.forEach((thing, i) => row({
  id: (g + 1) * 10 + i + 1, relicGroup: g < 7 ? g + 1 : 11, stage: i + 1, ...icon(images[i], ['crystal', 'charm', 'boots', 'scroll', 'relic-cup'].includes(images[i]) ? 1 + g % 6 : 0),
  ...cost(26, 20 * worth(g * 6 + i + 1)), needItemRubyValue: 1, ...bonuses([[`${main[i % 3]} x`, first, gain]]),
})));
