const kinds = [['Bite', 'attack %', 'sword'], ['Bulk', 'health %', 'potion-red'], ['Shell', 'defence %', 'armour'], ['Luck', 'critical chance +', 'dagger'], ['Purse', 'gold %', 'coin'], ['Echo', 'skill damage +', 'spell-book']];
kinds.forEach(([name, what, image], i) => {
  const { contentsFunctionType: [contentsFunctionType], contentsFunctionCondition: [contentsFunctionCondition] } = bonuses([[what, 0]]);
  row({ id: i + 1, name: text(name), ...icon(image), contentsFunctionType, contentsFunctionCondition });
});
