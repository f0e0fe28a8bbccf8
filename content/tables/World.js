// The picture of a world is its background, and its icon tells what one does there.
const world = (id, worldmapType, name, place, image, cells) => row({
  id, worldmapType, name: text(name), ...icon(image), backGroundFolder: 'Battle/Background/', backGroundImage: `${place}-far`,
  order: id, posX: 0, posY: 0, bossScoreScaleValue: 1, pointMultiply: 1, ...cells,
});
const entry = (needItemType, needItemValue = 1) => ({ needItemType, needItemValue });
/** A place among the tabs of the ranking screen, and the group of its weekly rewards. */
const ranked = (isRanking, rankingGroup) => ({ isRanking, rankingType: 1, rankingGroup });
const free = entry(1, 100);
// Worlds that stand in a list have a banner in place of the icon.
const banner = name => picture('World/', 'Banners', name);
const lair = name => ({ ...banner(name), guideName: 'Guide_Boss', autoNextStage: 1 });
const scarecrow = (name, eventDealRewardGroup) => ({ ...banner(name), guideName: 'Guide_Scarecrow', eventDealRewardGroup });
const tower = look => ({ ...look, guideName: 'Guide_Tower', autoNextStage: 1 });
const spire = name => ({ ...tower(picture('World/', 'Towers', name)), openLevel: 10, ...entry(125) });

const drawnMap = backGroundImage => ({ backGroundFolder: 'WorldMaps/', backGroundImage });

// Three lines of normal worlds; the numbers of the first are also the player's.
[1, 2, 3, 4, 5, 6, 7, 11].forEach((id, i) => world(id, id < 6 ? 1 : id < 8 ? 11 : 12, regions[i].name, regions[i].place, 'sword', {
  ...drawnMap(`map-${regions[i].place}`), majorReward: [1, 211 + i % 6], autoNextStage: 1,
}));

world(31, 3, 'King Bark\'s Stump', 'deep-forest', 'crown', { ...lair('stump'), openWorld: 1, ...entry(121), ...ranked(2, 3), majorReward: [31, 26] });
world(32, 3, 'Brimoth\'s Kitchen', 'volcano-rim', 'crown', {
  ...lair('kitchen'), openWorld: 2, ...entry(121), ...ranked(3, 3), majorReward: [31, 26],
});
world(51, 5, 'Scarecrow Field', 'dusk-meadow', 'trophy', { ...scarecrow('scarecrow', 2), openWorld: 1, majorReward: [2, 36] });
world(81, 8, 'Tower of Trying', 'jade-hall', 'scroll', { guideName: 'Guide_TrialTower', openWorld: 1, openLevel: 20, majorReward: [23, 24] });
['Trial of Fire', 'Trial of Ice', 'Trial of Lightning', 'Trial of Wind'].forEach((name, i) =>
  world(91 + i, 9, name, '', ['skill-flame', 'skill-ice', 'skill-lightning', 'feather'][i],
    { ...drawnMap('trial-heavens'), openWorld: 2, openLevel: 35, posX: i % 2 ? 110 : -110, posY: 690 - 460 * i, majorReward: [22, 36] }));
world(101, 10, 'Hall of Promotion', 'castle-hall', 'trophy', { ...free, majorReward: [31] });
world(131, 13, 'The Dungeon Downstairs', 'ember-cave', 'dungeon-key', { ...banner('dungeon'), ...entry(122), majorReward: [21, 2101] });
world(141, 14, 'Brimoth the Enormous', 'volcano-rim', 'crown', { ...entry(131), ...ranked(1, 1), majorReward: [2, 31] });
world(151, 15, 'Old Training Post', 'dusk-meadow', 'helmet', { ...banner('training'), openWorld: 1, ...entry(123), majorReward: [5017, 21, 24] });
world(161, 16, 'Marching Season', 'dawn-pass', 'pattern-tile', { ...banner('march'), ...entry(124), majorReward: [1] });
world(201, 2, 'Lantern Tower', 'jade-hall', 'charm', { ...spire('lantern-tower'), ...ranked(4, 3), majorReward: [26, 24] });
// These two take turns through the week, and share Sunday.
world(202, 2, 'Frost Spire', 'snowy-pass', 'charm', { ...spire('frost-spire'), openLevel: 25, openDay: [0, 1, 3, 5], majorReward: [21, 22] });
world(203, 2, 'Ember Keep', 'volcano-rim', 'charm', { ...spire('ember-keep'), openLevel: 25, openDay: [0, 2, 4, 6], majorReward: [1, 36] });

// Adventures lie where the island's picture leaves room for them. The last one has only so much to give.
const adventure = (id, name, place, site, posX, posY, cells) =>
  world(id, 21, name, place, '', { ...mapIcon(`site-${site}`), openLevel: 30, ...entry(126), posX, posY, ...cells });
adventure(211, 'The Long Way Round', 'autumn-forest', 'oak', -150, -338, { majorReward: [211, 212] });
adventure(212, 'Toadstool Marsh', 'deep-forest', 'marsh', 150, -128, { majorReward: [212, 213] });
adventure(213, 'The Forgotten Mine', 'crystal-cave', 'mine', -160, 122, { majorReward: [213, 214] });
adventure(214, 'Icicle Keep', 'snowy-pass', 'keep', 140, 352, { clearLimit: 3, majorReward: [214, 215] });

world(301, 99, 'Festival Meadow', 'night-meadow', 'gift', {
  ...banner('festival'), backGroundFolder: 'World/', backGroundImage: 'festival-map', ...always, ...entry(134), majorReward: [61],
});
world(302, 100, 'Tower of Lanterns', 'jade-hall', 'gift', { ...tower(banner('festival-tower')), ...always, ...entry(134), majorReward: [61] });
world(303, 101, 'The Festival King', 'deep-forest', 'crown', { ...lair('festival-king'), ...ranked(5, 3), ...always, ...entry(134), majorReward: [61, 2] });
world(304, 102, 'Test Your Strength', 'dusk-meadow', 'trophy', { ...scarecrow('strength', 1), ...always, ...entry(134), majorReward: [61] });
world(305, 103, 'Masked Test of Strength', 'dusk-meadow', 'trophy', {
  ...scarecrow('masked-scarecrow', 1), ...always, ...entry(134), bossScoreScaleValue: 0.5, majorReward: [61],
});

leagueAreas.forEach(area => world(area.world, 121, area.name, area.place, 'guild-banner', { ...entry(133), bossScoreScaleValue: 0.5 }));
world(999, 4, 'The Guild\'s Own Monster', 'poison-rim', 'guild-banner', { ...entry(132), majorReward: [1, 31] });
