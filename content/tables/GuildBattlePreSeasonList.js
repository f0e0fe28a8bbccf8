// The rivals of a new guild's first days.
const names = [
  'The Soup Ladles', 'Knights of Nap', 'The Loud Library', 'Moustache Society',
  'Bats With Hats', 'The Left Boots', 'Sunday Dragons',
];
names.forEach((name, day) =>
  row({ day, name: text(name), ...guildMark(12 + day), scorePerHour: range(1, 4).map(area => 130 + 50 * day + 30 * area) }));
