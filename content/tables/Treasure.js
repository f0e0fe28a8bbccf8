/**
 * Turns a list of names and images into treasure rows. Ids follow the list's order, and its length
 * also feeds the growth in TreasureLevel.js.
 */
const treasures = [
  ['Crown, slightly used', 'used-crown'], ['Trophy for second place', 'second-trophy'], ['Chest that hums', 'humming-chest'],
  ['Somebody\'s diary', 'diary'], ['Egg from elsewhere', 'strange-egg'], ['The good scissors', 'good-scissors'],
  ['Banner of a lost team', 'lost-banner'], ['Teacup of time', 'time-teacup'], ['Ship that missed its sea', 'bottled-ship'],
  ['Lamp without wishes', 'spent-lamp'], ['The spare moon', 'spare-moon'],
];
// The sixth treasure, i = 5, gets card 3, makeSeed 7 and levelUpType 2.
treasures.forEach(([name, image], i) => row({
  id: i + 1, name: text(name), ...relicIcon(image), ...card(2 + Math.floor(i / 3)),
  needTreasureCount: i < 4 ? 0 : 2, makeSeed: 12 - i, levelUpType: 1 + i % 2,
}));
