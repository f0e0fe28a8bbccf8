// One relic for each normal stage: something that somebody lost there a long time ago.
const images = ['relic-cup', 'charm', 'boots', 'crystal', 'scroll', 'trophy'];
const [first, gain] = growing(0.05, 48, 10);
range(0, 7).forEach(g => images.forEach((image, i) => row({
  id: (g + 1) * 10 + i + 1, relicGroup: g < 7 ? g + 1 : 11, stage: i + 1, ...icon(image, ['crystal', 'charm', 'boots', 'scroll', 'relic-cup'].includes(image) ? 1 + g % 6 : 0),
  ...cost(26, 5 * worth(g * 6 + i + 1)), needItemRubyValue: 1, ...bonuses([[`${main[i % 3]} x`, first, gain]]),
})));
