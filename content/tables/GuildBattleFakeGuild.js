['The Soup Ladles', 'Knights of Nap', 'The Loud Library', 'Moustache Society', 'Bats With Hats', 'The Left Boots', 'Sunday Dragons', 'Friends of Mud'].forEach((name, i) =>
  row({ id: i + 1, name: text(name), ...icon('guild-banner', 1 + i % 6), fakeScoreRange: [0.8, 1.2], ratingScore: 80 + i * 10 }));
