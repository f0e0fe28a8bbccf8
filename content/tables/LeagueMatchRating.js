// Type 1 counts groups from the top of the ranking, type 2 percent of all guilds. vValue: what a win and a draw are worth to the rating.
const tier = (id, type, name, condition) =>
  row({ id, type, name: text(name), condition, ratingK: 16 + id * 6, vValue: [1, 0.5], areaType: 5 - id, rewardType: id });
tier(1, 1, 'Lantern league', 1);
tier(2, 1, 'Candle league', 2);
tier(3, 2, 'Matchstick league', 75);
tier(4, 2, 'Spark league', 100);
