const tier = (id, type, name, condition, areaType) => row({ id, type, name: text(name), condition, ratingK: 20 + id * 5, vValue: [1, 0.5], areaType, rewardType: id });
tier(1, 1, 'Lantern league', 10, 2);
tier(2, 2, 'Candle league', 30, 2);
tier(3, 2, 'Match league', 60, 1);
tier(4, 2, 'Spark league', 100, 1);
