const things = [['Crown, slightly used', 'crown'], ['Trophy for second place', 'trophy'], ['Chest that hums', 'chest-open'], ['Somebody\'s diary', 'spell-book'],
  ['Egg of unknown origin', 'pet-egg'], ['The good scissors', 'dagger'], ['Banner of a lost team', 'guild-banner'], ['Teacup of time', 'relic-cup']];
things.forEach(([name, image], i) => row({
  id: i + 1, name: text(name), ...icon(image), ...card(2 + Math.floor(i / 2)), needTreasureCount: i < 4 ? 0 : 2, makeSeed: 10 - i, levelUpType: 1 + i % 2,
}));
