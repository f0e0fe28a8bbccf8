/**
 * Names the six functions that a power stone can have.
 */
const kinds = [
  ['Bite', 'attack %'], ['Bulk', 'health %'], ['Shell', 'defence %'],
  ['Luck', 'critical chance +'], ['Purse', 'gold %'], ['Echo', 'skill damage +'],
];
kinds.forEach(([name, what], i) => {
  // The value 0 is only a filler: just the type and condition are kept, and
  // PowerStoneFunctionLevel holds the values.
  const { contentsFunctionType: [contentsFunctionType], contentsFunctionCondition: [contentsFunctionCondition] } = bonuses([[what, 0]]);
  row({ id: i + 1, name: text(name), ...growthIcon(`stone-${name.toLowerCase()}`), contentsFunctionType, contentsFunctionCondition });
});
