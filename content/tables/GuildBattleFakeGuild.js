// The rivals of the league, weakest first. With the guilds that can be joined they fill five groups.
const names = [
  'Damp Socks', 'Second Breakfast', 'The Lost Mittens', 'Turnip Guard', 'The Soup Ladles', 'Knights of Nap', 'The Loud Library',
  'Moustache Society', 'Bats With Hats', 'The Left Boots', 'Sunday Dragons', 'Friends of Mud', 'Pond Admirals', 'Almost Heroes',
  'The Wet Matches', 'Snail Post', 'Teapot Tempest', 'Goose Patrol', 'The Odd Buttons', 'Pickle Paladins', 'Attic Owls',
  'Crumb Company', 'Brass Badgers', 'Thistle Court', 'Iron Dumplings', 'Moonlit Millers', 'Storm Lanterns', 'The Tall Hats',
  'Comet Chasers', 'Golden Geese', 'Dragon Dentists', 'The Last Word',
];
names.forEach((name, i) => row({
  id: i + 1, name: text(name), ...guildMark(8 + i % 16), fakeScoreRange: [0.8, 1.2], ratingScore: 890 + i * 14,
}));
