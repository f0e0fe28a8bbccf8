/**
 * Writes a row for each world: normal lines, bosses, towers, trials, adventures, events and guild
 * fights. The function world fills in defaults, and small helpers return groups of cells for it,
 * such as an entry ticket, a ranking or a banner. Whatever is spread later wins, so the order of
 * cells matters. Stage.js reads these rows: it takes its battle picture from backGroundImage,
 * without a leading map- or a closing -far, and builds its stages on the same world ids.
 */
const Kind = strict({
  normal: 1, tower: 2, boss: 3, guildBoss: 4, scarecrow: 5, trialTower: 8, trial: 9, promotion: 10, normal2: 11, normal3: 12,
  dungeon: 13, worldBoss: 14, training: 15, pattern: 16, adventure: 21, event: 99, eventTower: 100, eventBoss: 101,
  eventScarecrow: 102, maskedScarecrow: 103, league: 121,
});

// The picture of a world is its background, and its icon tells what one does there.
const world = (id, worldmapType, name, place, image, cells) => row({
  id, worldmapType, name: text(name), ...icon(image), backGroundFolder: 'Battle/Background/', backGroundImage: `${place}-far`,
  order: id, posX: 0, posY: 0, bossScoreScaleValue: 1, pointMultiply: 1, ...cells,
});
/**
 * What one visit takes; worlds that don't spread this have no ticket set here.
 */
const entry = (needItemType, needItemValue = 1) => ({ needItemType, needItemValue });
/** A place among the tabs of the ranking screen, and the group of its weekly rewards. */
const ranked = (isRanking, rankingGroup) => ({ isRanking, rankingType: 1, rankingGroup });
// Worlds that stand in a list have a banner in place of the icon.
const banner = name => picture('World/', 'Banners', name);
const lair = name => ({ ...banner(name), guideName: 'Guide_Boss', autoNextStage: 1 });
const scarecrow = (name, eventDealRewardGroup) => ({ ...banner(name), guideName: 'Guide_Scarecrow', eventDealRewardGroup });
/**
 * Takes finished picture cells, not a name, because spires draw from Towers and the festival tower
 * from Banners.
 */
const tower = look => ({ ...look, guideName: 'Guide_Tower', autoNextStage: 1 });
/**
 * The openLevel of 10 is a default: two of the three spires put 25 after it.
 */
const spire = name => ({ ...tower(picture('World/', 'Towers', name)), openWorld: 1, openLevel: 10, ...entry(Item.towerTicket) });

/**
 * Must replace both cells, since world sets the folder and the image for battle backgrounds.
 */
const drawnMap = backGroundImage => ({ backGroundFolder: 'WorldMaps/', backGroundImage });

// Three lines of normal worlds. The player reads the order, as the 8 of stage 8-1.
const endings = ['KingBark', 'Grumblecap', 'NannyGlitter', 'BigMitten', 'OldBrimoth', 'Guest', 'Flicker', 'Finale'];
/**
 * Ids 1 to 5 are in the first line, 6 and 7 in the second, 11 in the third.
 */
const lineOf = id => id < 6 ? Kind.normal : id < 8 ? Kind.normal2 : Kind.normal3;
// Names, places and endings go by position, not by id: world 11 is at i = 7, so it gets order 8
// and the ending Finale. The second reward starts over after six worlds, so world 7 shows herbs
// again. The places in this list must match those of stageNames in Stage.js.
[1, 2, 3, 4, 5, 6, 7, 11].forEach((id, i) => world(id, lineOf(id), regions[i].name, regions[i].place, 'sword', {
  ...drawnMap(`map-${regions[i].place}`), order: i + 1, majorReward: [Item.gold, Item.herbs + i % 6], autoNextStage: 1,
  clearScenario: `Scenario_${endings[i]}`,
}));

world(31, Kind.boss, 'The Empty Throne', 'deep-forest', 'crown', {
  ...lair('stump'), openWorld: 1, ...entry(Item.bossTicket), ...ranked(2, 3), majorReward: [Item.redStone, Item.relicDust],
});
// Takes the same ticket as world 31 and shares its reward group 3, but has a ranking tab of its
// own.
world(32, Kind.boss, 'Monsters\' Kitchen', 'volcano-rim', 'crown', {
  ...lair('kitchen'), openWorld: 2, ...entry(Item.bossTicket), ...ranked(3, 3), majorReward: [Item.redStone, Item.relicDust],
});
world(51, Kind.scarecrow, 'Scarecrow Field', 'dusk-meadow', 'trophy', {
  ...scarecrow('scarecrow', 2), openWorld: 1, majorReward: [Item.gems, Item.cloth],
});
world(81, Kind.trialTower, 'Trial Tower', 'jade-hall', 'scroll', {
  guideName: 'Guide_TrialTower', openWorld: 1, openLevel: 20, majorReward: [Item.masteryPoints, Item.traitPoints],
});
// An empty place would leave the image name '-far', so drawnMap has to replace it. The four zigzag
// down the picture: x is -70, 70, -70, 70 and y is 690, 230, -230, -690. Stage.js sets battleBG
// for each trial itself, since this map isn't a battle picture.
['Trial of Fire', 'Trial of Ice', 'Trial of Lightning', 'Trial of Wind'].forEach((name, i) =>
  world(91 + i, Kind.trial, name, '', ['skill-flame', 'skill-ice', 'skill-lightning', 'feather'][i],
    { ...drawnMap('trial-heavens'), openWorld: 2, openLevel: 35, posX: i % 2 ? 70 : -70, posY: 690 - 460 * i,
      majorReward: i < 3 ? [Item.skillEssence, Item.cloth] : [Item.gems, Item.redStone] }));
world(101, Kind.promotion, 'Hall of Promotion', 'castle-hall', 'trophy', {
  majorReward: [Item.redStone],
});
// The bare 2101 is what the first dungeon stage pays; Stage.js pays 2100 + n on stage n.
world(131, Kind.dungeon, 'The Dungeon Downstairs', 'ember-cave', 'dungeon-key', {
  ...banner('dungeon'), ...entry(Item.dungeonKey), majorReward: [Item.skillDust, 2101],
});
world(141, Kind.worldBoss, 'Brimoth the Enormous', 'volcano-rim', 'crown', {
  ...entry(Item.worldBossTicket), ...ranked(1, 1), majorReward: [Item.gems, Item.redStone],
});
// 5017 is one of the six books, 5013 to 5018, that the training stages can pay.
world(151, Kind.training, 'Old Training Post', 'dusk-meadow', 'helmet', {
  ...banner('training'), openWorld: 1, ...entry(Item.trainingTicket), majorReward: [5017, Item.skillDust, Item.traitPoints],
});
world(161, Kind.pattern, 'Marching Season', 'dawn-pass', 'pattern-tile', {
  ...banner('march'), ...entry(Item.patternTicket), majorReward: [Item.gold],
});
world(201, Kind.tower, 'Lantern Tower', 'jade-hall', 'charm', {
  ...spire('lantern-tower'), ...ranked(4, 3), majorReward: [Item.relicDust, Item.traitPoints],
});
// These two take turns through the week, and share Sunday.
world(202, Kind.tower, 'Frost Spire', 'snowy-pass', 'charm', {
  ...spire('frost-spire'), openLevel: 25, openDay: [0, 1, 3, 5], majorReward: [Item.skillDust, Item.skillEssence],
});
// Day 0 is the Sunday shared with world 202; the other days must not overlap. openLevel has to
// stay behind spire, or its 10 would win.
world(203, Kind.tower, 'Ember Keep', 'volcano-rim', 'charm', {
  ...spire('ember-keep'), openLevel: 25, openDay: [0, 2, 4, 6], majorReward: [Item.gold, Item.cloth],
});

// Adventures lie where the island's picture leaves room for them. The last one has only so much to give.
const adventure = (id, name, place, site, posX, posY, cells) =>
  world(id, Kind.adventure, name, place, '', {
    ...mapIcon(`site-${site}`), openLevel: 30, ...entry(Item.adventureTicket), posX, posY, ...cells,
  });
// The pair of rewards moves on by one material with each adventure. Stage.js pays Item.herbs + i
// and Item.wood + i, so these lists agree only while the five material ids follow one another.
adventure(211, 'The Long Way Round', 'autumn-forest', 'oak', -150, -338, { majorReward: [Item.herbs, Item.wood] });
adventure(212, 'Toadstool Marsh', 'deep-forest', 'marsh', 150, -128, { majorReward: [Item.wood, Item.crystal] });
adventure(213, 'The Forgotten Mine', 'crystal-cave', 'mine', -160, 122, { majorReward: [Item.crystal, Item.feather] });
adventure(214, 'Icicle Keep', 'snowy-pass', 'keep', 140, 352, { clearLimit: 3, majorReward: [Item.feather, Item.ore] });

// The background here is a map to choose stages from, so Stage.js names night-meadow as battleBG
// itself.
world(301, Kind.event, 'Festival Meadow', 'night-meadow', 'gift', {
  ...banner('festival'), backGroundFolder: 'World/', backGroundImage: 'festival-map', ...always,
  majorReward: [Item.festivalCoin],
});
// Uses tower and not spire, which would bring the tower ticket and openLevel 10 along.
world(302, Kind.eventTower, 'Festival Tower', 'jade-hall', 'gift', {
  ...tower(banner('festival-tower')), ...always, ...entry(Item.eventTicket), majorReward: [Item.festivalCoin],
});
world(303, Kind.eventBoss, 'King for a Day', 'deep-forest', 'crown', {
  ...lair('festival-king'), ...ranked(5, 3), ...always, ...entry(Item.eventTicket), majorReward: [Item.festivalCoin, Item.gems],
});
world(304, Kind.eventScarecrow, 'Test Your Strength', 'dusk-meadow', 'trophy', {
  ...scarecrow('strength', 1), ...always, ...entry(Item.eventTicket), majorReward: [Item.festivalCoin],
});
// Spends the same event ticket as worlds 302 to 304, and halves the default bossScoreScaleValue of
// 1.
world(305, Kind.maskedScarecrow, 'Masked Test of Strength', 'dusk-meadow', 'trophy', {
  ...scarecrow('masked-scarecrow', 3), ...always, ...entry(Item.eventTicket), bossScoreScaleValue: 0.5, majorReward: [Item.festivalCoin],
});

// Stage.js loops over the same leagueAreas, so a new area gets its world and its one stage
// together. Its id must not be taken by another world.
leagueAreas.forEach(area =>
  world(area.world, Kind.league, area.name, area.place, 'guild-banner', { ...entry(Item.leagueTicket), bossScoreScaleValue: 0.5 }));
// Stage.js repeats this name for the stages, so a new name has to go in both places.
world(999, Kind.guildBoss, 'The Guild\'s Own Monster', 'poison-rim', 'guild-banner', {
  ...entry(Item.guildBossTicket), majorReward: [Item.gold, Item.redStone],
});
