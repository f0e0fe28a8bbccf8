['The Soup Ladles', 'Knights of Nap', 'The Loud Library', 'Moustache Society', 'Bats With Hats', 'The Left Boots', 'Sunday Dragons'].forEach((name, day) =>
  row({ day, name: text(name), ...icon('guild-banner', 1 + day % 6), scorePerHour: range(1, 4).map(area => 200 + 50 * day + 30 * area) }));
