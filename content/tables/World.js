// The picture of a world is its background, and its icon tells what one does there.
const world = (id, worldmapType, name, place, image, cells) => row({
  id, worldmapType, name: text(name), ...icon(image), backGroundFolder: 'Battle/Background/', backGroundImage: `${place}-far`,
  order: id, posX: 0, posY: 0, bossScoreScaleValue: 1, pointMultiply: 1, ...cells,
});
const entry = (needItemType, needItemValue = 1) => ({ needItemType, needItemValue });
const free = entry(1, 100);

// Three lines of normal worlds; the numbers of the first are also the player's.
[1, 2, 3, 4, 5, 6, 7, 11].forEach((id, i) => world(id, id < 6 ? 1 : id < 8 ? 11 : 12, regions[i].name, regions[i].place, 'sword', {
  posX: (i % 2 ? 120 : -120), posY: i * 220, majorReward: [1, 211 + i % 6], autoNextStage: 1,
}));

world(31, 3, 'King Bark\'s Stump', 'deep-forest', 'crown', { openWorld: 1, ...entry(121), majorReward: [31, 26] });
world(32, 3, 'Brimoth\'s Kitchen', 'volcano-rim', 'crown', { openWorld: 2, ...entry(121), majorReward: [31, 26] });
world(51, 5, 'Somebody Hit Something', 'dusk-meadow', 'trophy', { openWorld: 1, ...free, eventDealRewardGroup: 1 });
world(81, 8, 'Tower of Trying', 'jade-hall', 'scroll', { openWorld: 1, majorReward: [23, 24] });
['Trial of Fire', 'Trial of Ice', 'Trial of Lightning', 'Trial of Wind'].forEach((name, i) =>
  world(91 + i, 9, name, ['volcano-rim', 'snowy-pass', 'crystal-cave', 'deep-forest'][i], ['skill-flame', 'skill-ice', 'skill-lightning', 'feather'][i],
    { openWorld: 2, posX: i % 2 ? -200 : 200, posY: 300 * i, majorReward: [22, 36] }));
world(101, 10, 'Hall of Promotion', 'castle-hall', 'trophy', { ...free, majorReward: [31] });
world(131, 13, 'The Dungeon Downstairs', 'ember-cave', 'dungeon-key', { ...entry(122), majorReward: [21, 2101] });
world(141, 14, 'Brimoth the Enormous', 'volcano-rim', 'crown', { ...entry(131), isRanking: 1, rankingType: 1, rankingGroup: 1, majorReward: [2, 31] });
world(151, 15, 'Old Training Post', 'dusk-meadow', 'helmet', { openWorld: 1, ...entry(123), majorReward: [21, 24] });
world(161, 16, 'Marching Season', 'dawn-pass', 'pattern-tile', { ...entry(124), majorReward: [1] });
world(201, 2, 'Lantern Tower', 'jade-hall', 'charm', { openLevel: 10, ...entry(125), majorReward: [26, 24] });
world(211, 21, 'The Long Way Round', 'autumn-forest', 'boots', { openLevel: 30, ...free, majorReward: [211, 212, 213] });

world(301, 99, 'Festival Meadow', 'night-meadow', 'gift', { ...always, ...entry(134), majorReward: [61] });
world(302, 100, 'Tower of Lanterns', 'jade-hall', 'gift', { ...always, ...entry(134), majorReward: [61] });
world(303, 101, 'The Festival King', 'deep-forest', 'crown', { ...always, ...entry(134), majorReward: [61, 2] });
world(304, 102, 'Test Your Strength', 'dusk-meadow', 'trophy', { ...always, ...entry(134), eventDealRewardGroup: 1, majorReward: [61] });
world(305, 103, 'Test Somebody Else\'s', 'dusk-meadow', 'trophy', { ...always, ...entry(134), eventDealRewardGroup: 1, bossScoreScaleValue: 0.5, majorReward: [61] });

['North Gate', 'Market', 'Bakery', 'Bell Tower'].forEach((name, i) =>
  world(401 + i, 121, name, 'castle-hall', 'guild-banner', { ...entry(133), bossScoreScaleValue: 0.5 }));
world(999, 4, 'The Guild\'s Own Monster', 'poison-rim', 'guild-banner', { ...entry(132), majorReward: [1, 31] });
