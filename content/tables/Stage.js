// A stage is fought where the picture of its world shows.
const worldPlaces = Object.fromEntries(table('World').map(world => [world.id, world.backGroundImage.replace(/^map-|-far$/, '')]));

/** Combat power of a usual account that comes to a depth. What it gains in health and defence counts for more and more in it. */
const usualPower = depth => 50 * statUnit * toughness(depth) * (0.92 + depth / 70);

// Where everybody stands: groups of the table of positions.
const places = { field: 1, boss: 2, path: 3, guards: 4, worldBoss: 5, edges: 6 };
let order = 0;
const stage = (id, worldId, number, depth, cells) => row({
  id, world: worldId, stage: number, startingPositionX: -20, startingPositionY: -100, battleBG: worldPlaces[worldId],
  ...portrait(...split(regions[regionAt(depth)].folk[number % 3])),
  enemyPlusLevel: depth - 1, minBattlePoint: number === 1 && worldId === 1 ? 0 : Math.round(usualPower(depth)),
  groupAddTime: 0.3, pointMultiply: 1, damageProgressbar: 0, accessRewardCount: 6, accessRewardPercentage: 1,
  respawnPositionType: places.field, respawnTime: [2], defaultGroupCount: 4,
  respawnCharacterGroup: range(0, 2).map(i => depth * 10 + i), respawnCharacterGroupSeed: [5, 3, 2], ...cells,
});
const crowd = victoryKill => ({ victoryKill, victoryTime: 4 * victoryKill });
/**
 * A crowd beside the road falls to much less power than the road asks for at its depth: it only has to be beaten once, and skills hit all
 * of it. The shares are measured.
 */
const asks = (depth, share) => ({ minBattlePoint: Math.round(usualPower(depth) * Math.min(1, share)) });
const sideCrowd = (depth, victoryKill) => ({ ...crowd(victoryKill), ...asks(depth, 7 / (depth + 2)) });
// They leave the hero alone with the boss for so many seconds, or until either has fallen. Then they come farther off than a boss,
// since the hero takes the nearest, and often enough that the field doesn't lie empty for who stays where he has won. There they go
// first, and the boss comes back after as many seconds.
const duelSeconds = 90;
const stragglers = { respawnPositionType: places.edges, respawnTime: [1], defaultGroupCount: -duelSeconds };
const noMonsters = {
  respawnPositionType: 0, respawnCharacterGroup: [], respawnCharacterGroupSeed: [], respawnTime: [], defaultGroupCount: 0,
};
const withBossOf = (depth, cells) => ({
  ...portrait(...split(bossLook(depth))),
  bossCharacterId: boss(depth), bossRespawnPositionType: places.boss, ...cells,
});
/** Item and amount, item and amount, ... */
const rewards = (...parts) => ({
  rewardItemType: parts.filter((_, i) => i % 2 === 0),
  rewardItemValue: parts.filter((_, i) => i % 2).map(n => Math.max(1, Math.round(n))),
});

// Each field boss pays a skill book: active skills that summons hardly bring, in turns with passive ones, which open with stage 6.
const books = [6, 13, 7, 14, 8, 15, 9, 16, 10, 17, 11, 18, 12, 5, 4, 3].map(skill => 5000 + skill);
// And tickets for another world.
const tickets = [Item.patternTicket, Item.dungeonKey, Item.trainingTicket, Item.bossTicket];

// ---- Normal worlds: a field boss on stages 3 and 6, a crowd on the others
const stageNames = [
  ['Garden Gate', 'Clover Hill', 'The Old Stump', 'Millpond', 'Windmill Lane', 'King Bark\'s Lawn'],
  ['Forest Edge', 'Goblin Path', 'Toadstool Ring', 'Hollow Oak', 'Wolf Crossing', 'Grumble Bog'],
  ['Cave Mouth', 'Dripping Hall', 'Glitter Nest', 'Echo Bend', 'Glass Brook', 'The Nursery'],
  ['First Snow', 'Mitten Hut', 'Frozen Grove', 'Sneezing Ridge', 'Thin Ice', 'The White Throne'],
  ['Warm Stones', 'Cinder Steps', 'Lava Ford', 'Smoke Stack', 'Hotfoot Trail', 'Brimoth\'s Porch'],
  ['Outer Wall', 'The Moat', 'Guard Room', 'Long Gallery', 'Draughty Attic', 'The Guest Room'],
  ['Last Campfire', 'Firefly Field', 'The Lit Window', 'Moon Pond', 'Fox Hour', 'The Big Lamp'],
  ['Falling Up', 'Backwards Brook', 'Root Canopy', 'Amber Clearing', 'Last Leaf', 'The Crown Below'],
];
[1, 2, 3, 4, 5, 6, 7, 11].forEach((worldId, place) => range(1, 6).forEach(number => {
  const id = (worldId - 1) * 6 + number;
  const depth = worldId === 11 ? 42 + number : id;
  const before = id === 61 ? [42] : id > 1 ? [id - 1] : [];
  const withBoss = number % 3 === 0;
  stage(id, worldId, number, depth, {
    name: text(stageNames[place][number - 1]), openStage: before, plusTreasureCount: number === 6 ? 1 : 0,
    ...(withBoss ? withBossOf(depth, {
      ...stragglers,
      ...(depth === lastDepth ? { bossCharacterId: lastBoss } : {}),
      firstRewardItemType: [
        Item.gems, Item.weaponTicket + depth / 3 % 3, Item.weaponTicket + (depth / 3 + 1) % 3,
        Item.redStone, Item.cloth, books[depth / 3 - 1], tickets[depth / 3 % 4],
      ],
      firstRewardItemValue: [
        50 + 5 * depth, 12 + 0.4 * depth, Math.max(1, 2 * depth - 56),
        5 + depth, 50 + 4 * depth, 1, 2,
      ].map(Math.floor),
    }) : crowd(Math.min(30, 15 + 5 * depth))),
    ...(id === 10 ? { scenario: 'Scenario_TreasureRoom' } : {}),
  });
}));

// ---- All others count by themselves, and one opens the next
const stages = (worldId, count, depthOf, cellsOf, name) => range(1, count).forEach(number => {
  const depth = depthOf(number);
  stage(worldId * 100 + number, worldId, number, depth, {
    name: text(name ?? '{worldValue}'), openStage: number > 1 ? [number - 1] : [], ...cellsOf(depth, number),
  });
});
const bossBars = depth => 3 + Math.floor(depth / 6);
const duel = depth => withBossOf(depth, { ...noMonsters, victoryKill: 1, victoryTime: 90, damageProgressbar: bossBars(depth) });
// Fights that only measure damage
const damageTest = (depth, victoryTime, bossCharacterId, look) => withBossOf(depth, {
  ...noMonsters, ...portrait(...split(look)), bossCharacterId, victoryTime, damageProgressbar: 1000 * statUnit * strength(depth),
});
const scarecrowTest = depth => damageTest(depth, 30, strawman, 'Scarecrow');
// A floor of a tower, in the colour of its walls. Every fifth has a boss.
const floor = (colour, foes, depth, n) => ({
  ...(n % 5 === 0 ? duel(depth) : sideCrowd(depth, foes)), ...picture('World/', 'Floors', `${n % 5 === 0 ? 'boss-' : ''}floor-${colour}`),
});
const scene = name => picture('World/', 'Dungeons', name);

stages(31, 8, n => 6 * n, depth => ({
  ...duel(depth), ...rewards(Item.redStone, 2 + depth / 6, Item.relicDust, 5 * worth(depth)),
}));
stages(32, 7, n => 6 * n + 6, depth => ({
  ...duel(depth), ...rewards(Item.redStone, 3 + depth / 6, Item.relicDust, 7 * worth(depth)),
}));
stages(51, 1, () => 12, scarecrowTest);
// Trials are free to enter, so they pay only their first clear.
const halls = [
  ['Hall of Strength', 'Everybody here wants to arm-wrestle. All at once.'],
  ['Hall of Patience', 'The stairs are long, and so is the queue of monsters.'],
  ['Hall of Shields', 'Mind your head. And everything below it.'],
  ['Hall of Plenty', 'Somebody dropped a purse here, and many have come to look.'],
  ['The Keeper\'s Hall', 'The keeper lives here, and wasn\'t expecting visitors.'],
];
stages(81, 20, n => 2 * n + 6, (depth, n) => ({
  ...floor('leaf', 15, depth, n), name: text(halls[(n - 1) % 5][0]), description: text(halls[(n - 1) % 5][1]),
  getArtifact: [n % 5 === 0 ? 2401 : 2400 + n % 5],
  firstRewardItemType: [Item.masteryPoints, Item.traitPoints], firstRewardItemValue: [15, 65],
}));
[
  ['volcano-rim', 'His leaves turned red, and then they caught fire. He likes it.'],
  ['snowy-pass', 'Gives everybody the cold shoulder. It is a very large shoulder.'],
  ['crystal-cave', 'She flew into the brightest light there is, and stayed.'],
  ['deep-forest', 'Still practising his entrance.'],
].forEach(([battleBG, story], i) => stages(91 + i, 5, n => trialDepths(i + 1)[n - 1], (depth, n) => ({
  ...duel(depth), ...mapIcon(`trial-${elements[i + 1].toLowerCase()}`), battleBG, name: text(`Challenge ${n}`), description: text(story),
  bossCharacterId: trialKeeper(i + 1, depth), attribute: i + 1, getArtifact: [trialSeal(i + 1, n)],
  ...(i < 3
    ? { firstRewardItemType: [Item.skillEssence, Item.cloth, Item.limitBreakCore], firstRewardItemValue: [25 * n, 60 * n, 2 * n] }
    : {
        firstRewardItemType: [Item.gems, Item.redStone, Item.cloth, Item.limitBreakCore],
        firstRewardItemValue: [500 * n, 200 * n, 10000 * n, 6 * n],
      }),
})));
// A promotion has the name and the picture of the emblem that it gives.
const rank = n => {
  const { id, name, folder, atlas, image } = table('Artifact').find(artifact => +artifact.id === 2200 + n);
  return { getArtifact: [+id], name, folder, atlas, image };
};
stages(101, 5, n => 6 * n, (depth, n) => ({
  ...duel(depth), ...rank(n), startCondition: 1001, startConditionValue: 6 * n,
  firstRewardItemType: [Item.redStone, Item.gems], firstRewardItemValue: [10 * n * n, 200],
}));
stages(131, 12, n => Math.min(4 * n + 1, lastDepth), (depth, n) => ({
  ...sideCrowd(depth, 20), ...scene('dungeon'), ...rewards(Item.skillDust, 10 * worth(depth), 2100 + n, 1),
}));
stages(141, 1, () => 24, depth => ({
  ...damageTest(depth, 120, worldBoss, 'Dragon'), battleBG: 'boss-arena', bossRespawnPositionType: places.worldBoss,
  ...rewards(Item.gems, 50, Item.redStone, 5),
}));
stages(151, dummyDepths.length, n => dummyDepths[n - 1], depth => ({
  ...withBossOf(depth, { bossCharacterId: dummy(depth) }), ...asks(depth, 22 / depth),
  victoryTime: 180, respawnType: 1, respawnTime: [40, 4], defaultGroupCount: 1, respawnPositionType: places.guards,
  ...scene('training'),
  fixedRewardItemType: [Item.skillDust, Item.traitPoints], fixedRewardItemValue: [8 * worth(depth), 5 + depth / 2].map(Math.round),
  // One book of a passive skill; the rarer ones come more often further on.
  rewardItemType: range(5013, 5018), rewardItemValue: [1, 1, 1, 1, 1, 1],
  rewardItemSeed: [120, 120, 60 + depth, 60 + depth, depth, depth / 6],
  rewardCount: [1], rewardCountSeed: [1],
}));
stages(161, 10, marchDepth, (depth, n) => ({
  ...noMonsters, ...asks(depth, 0.1), respawnPositionType: places.path, respawnCharacterGroup: [5000 + n], respawnCharacterGroupSeed: [1],
  respawnCharacterSpeed: [60, 90], waveTime: 25, startingPositionY: -90, battleBG: 'wave-road', ...scene('march'),
  // One of each shape, in turns with either motif. Only merging makes room for more, so the best grade never drops, and the later
  // marches pay more gold in place of patterns.
  rewardType: [1, 1, 1, 0], rewardItemType: [...range(1, 3).map(shape => shape * 100 + n % 2 * 10 + (n < 4 ? 1 : 2)), Item.gold],
  rewardItemValue: [1, 1, 1, Math.round(12 * worth(depth))], rewardItemSeed: [25, 25, 25, 25 + 12 * (n - 1)],
  rewardCount: [4, 6], rewardCountSeed: [7, 3],
}));
// A tower's main reward grows with the floor; the other reward stays the same. The first tower is easier than the others and pays alike.
for (const [worldId, colour, firstDepth, item, amount, ...extra] of [
  [201, 'gold', 4, Item.relicDust, 10, Item.traitPoints, 100],
  [202, 'sky', 10, Item.skillDust, 6, Item.skillEssence, 40],
  [203, 'coral', 10, Item.gold, 60, Item.cloth, 300],
]) {
  stages(worldId, 20, n => firstDepth + 2 * (n - 1), (depth, n) => ({
    ...floor(colour, 20, depth, n), firstRewardItemType: [item], firstRewardItemValue: [Math.round(amount * 10 / 3 * worth(8 + 2 * n))],
    ...rewards(item, amount * worth(8 + 2 * n), ...extra),
  }));
}
// Each adventure begins where a third of the one before is done, and has two of the materials.
[
  'You can take the short way, too. There\'s less to find on it.',
  'Mind where you step. Some of the stones are asleep.',
  'The miners left in a hurry. The lamps are still on.',
  'Nobody is at home, and they are all very cross.',
].forEach((story, i) => stages(211 + i, 8, n => 3 * n + 8 * i, (depth, n) => ({
  ...(n % 2 === 0 ? duel(depth) : sideCrowd(depth, 25)), description: text(story),
  firstRewardItemType: [[Item.artifactTicket, Item.ringTicket, Item.soulStoneTicket, Item.petTicket][(i + n) % 4], Item.gold],
  firstRewardItemValue: [3 + i, Math.round(40 * worth(depth))],
  ...rewards(Item.herbs + i, 20 + 8 * depth, Item.wood + i, 10 + 4 * depth),
})));

// ---- Events
// A ticket pays the same behind every door. What is harder pays once more, with its first clear.
const festival = rewards(Item.festivalCoin, 80);
const firstFestival = depth => ({ firstRewardItemType: [Item.festivalCoin], firstRewardItemValue: [20 + 2 * depth] });
const stalls = ['The Ticket Booth', 'Candyfloss Corner', 'The Ring Toss', 'The Hall of Mirrors', 'The Merry-Go-Round', 'The Big Top'];
// The meadow is never won: its monsters pay, and combat power alone opens its stages: twice the usual, since they never stop coming.
stages(301, festivalDepths.length, n => festivalDepths[n - 1], (depth, n) => ({
  name: text(stalls[n - 1]), battleBG: 'night-meadow', victoryTime: 300, openStage: [], minBattlePoint: Math.round(2 * usualPower(depth)),
  respawnCharacterGroup: [festivalGroup(depth)], respawnCharacterGroupSeed: [1],
}));
stages(302, 10, n => 5 * n - 2, (depth, n) => ({ ...floor('violet', 15, depth, n), ...festival, ...firstFestival(depth) }));
stages(303, 8, n => 6 * n - 3, depth => ({ ...duel(depth), ...festival, ...firstFestival(depth) }));
stages(304, 1, () => 3, depth => ({ ...scarecrowTest(depth), ...festival }));
stages(305, 1, () => 3, depth => ({ ...damageTest(depth, 30, maskedStrawman, 'Scarecrow:masked'), ...festival }));

// ---- Guild
for (const area of leagueAreas) {
  stages(area.world, 1, () => 12, depth => ({
    // Players of every strength fight here, and gold would soon be worth nothing to most.
    ...damageTest(depth, 60, area.world, area.look), ...rewards(Item.redStone, 6, Item.traitPoints, 100),
  }), area.name);
}
stages(999, guildBossDepths.length, n => guildBossDepths[n - 1], (depth, n) => ({
  ...damageTest(depth, 60, guildBoss(depth), 'Ogre'),
  ...rewards(Item.gold, 200 * worth(depth), Item.redStone, 1 + n / 4), pointMultiply: 1 + 0.25 * (n - 1),
  // Defence alone opens a level: neither combat power nor the level before.
  openStage: [], minBattlePoint: n === 1 ? 0 : Math.round(3 * statUnit * strength(depth)),
}), 'The Guild\'s Own Monster');
