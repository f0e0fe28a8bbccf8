// Stats that no rule of this world grows by level are written as 0, since an absent one counts as 1.
const noGrowth = { growHp: 0, growMp: 0, growAttack: 0, growDefence: 0, growAttackSpeed: 0 };

const fames = [3, 3, 4, 4, 4, 5];
const heroBonuses = [
  [['attack x', 1.05], ['finds x', 1.25]],
  [['critical chance +', 0.05]],
  [['skill area %', 0.2]],
  [['healing x', 2]],
  [['gold x', 1.5]],
  [['health x', 1.3], ['defence x', 1.5]],
];
for (const hero of heroes) {
  row({
    id: hero.id, name: text(hero.name), fame: fames[hero.id - 1], attribute: hero.element, nation: hero.nation, feature: [hero.id],
    type: 1, attackType: { arrow: 2, spark: 3, light: 3 }[hero.blow] ?? 1, levelupType: 1, upgradeType: hero.id, enchantType: 1,
    hp: 300 * statUnit, mp: 100, attack: 20 * statUnit, defence: 2 * statUnit, attackSpeed: hero.speed,
    // A thousand steps of growth double a hero.
    growHp: 0.3 * statUnit, growMp: 0, growAttack: 0.02 * statUnit, growDefence: 0.002 * statUnit, growAttackSpeed: 0,
    actorId: hero.id, skin: 'normal', groundType: 1, groundPositionY: 0, moveSpeed: 200, targetOrder: hero.id,
    attackGroundType: [1, 2], attackDistance: hero.reach, skill: [hero.id], reactionDistance: 9999, magicType: 1,
    // What he leaves when he is met again
    rewardItemType: [keepsake(hero.id)], rewardItemValue: [1], rewardItemSeed: [0],
    ...bonuses(heroBonuses[hero.id - 1]),
  });
}

// What the first three wear as legends: the same people in better clothes.
const clothes = [['silver', 'Silver Wick'], ['forest', 'Fern in the leaves'], ['ember', 'Mabel, slightly on fire']];
clothes.forEach(([skin, name], i) => row({
  id: 11 + i, name: text(name), fame: 5, attribute: heroes[i].element, nation: heroes[i].nation, feature: [heroes[i].id],
  type: 1, attackType: 1, upgradeType: 9,
  hp: 300 * statUnit, mp: 100, attack: 20 * statUnit, defence: 2 * statUnit, attackSpeed: 1, ...noGrowth,
  actorId: 7 + i, skin, groundType: 1, groundPositionY: 0, moveSpeed: 200,
  attackGroundType: [1, 2], attackDistance: heroes[i].reach, reactionDistance: 9999,
}));

for (const pet of pets) {
  row({
    id: 900 + pet.id, name: text(pet.name), fame: 1, attribute: pet.element, nation: 1, type: 1, attackType: 1, upgradeType: 9,
    hp: 100 * statUnit, mp: 100, attack: 10 * statUnit, defence: statUnit, attackSpeed: 3, ...noGrowth,
    actorId: 300 + pet.id, skin: 'normal', groundType: 1, groundPositionY: 0, moveSpeed: 220, attackGroundType: [1, 2],
    attackDistance: 300, reactionDistance: 9999,
  });
}

// A drop is item, count and chance in 10,000. Each of a depth's three monsters drops two of the six materials, so that offline
// rewards bring all of them on any stage.
const materialDrops = i => [[Item.herbs + i, 3, 1000], [Item.feather + i, 3, 1000]];
// Dust is paid like gold, everything else by the piece. That of relics waits until the player has found his way about.
const firstRelicDepth = 5;
const currencyDrops = depth => [
  [[Item.skillDust, 3.5 * strength(depth), 2000], [Item.skillEssence, 3, 1000]],
  [...(depth < firstRelicDepth ? [] : [[Item.relicDust, 10 * strength(depth), 2000]]), [Item.masteryPoints, 2, 1000]],
  [[Item.traitPoints, 6, 2000], [Item.cloth, 5 + depth ** 2 / 50, 1000]],
];
const markDrops = (depth, i) => {
  const found = marksFoundAt(depth);
  // Who has won everything stays in the last region, so all of them are there.
  const others = depth <= lastDepth - 6 ? [] : range(1, 8).filter(mark => !found.includes(mark) && mark % 3 === i);
  return [[markItem(found[i]), 1, 2500], ...others.map(mark => [markItem(mark), 1, 1000])];
};
const elementOf = look => 1 + folk.indexOf(look) % 4;
const enemy = (id, look, depth, drops, cells) => {
  const power = strength(depth);
  const isBig = isBoss(look);
  const [, skin] = split(look);
  row({
    id, name: cells.name ?? text(monsterNames[look]), fame: isBig ? 5 : 1, attribute: elementOf(look), nation: 0,
    type: isBig ? 2 : 1, attackType: 1, upgradeType: 9,
    hp: Math.round(36 * statUnit * toughness(depth) * (isBig ? 25 : 1)), mp: 100,
    attack: Math.round(6 * statUnit * power ** 1.11 * (isBig ? 2 : 1)), defence: Math.round(statUnit * power),
    attackSpeed: isBig ? 0.6 : 0.8, ...noGrowth,
    actorId: monsterActor(look), skin,
    rewardItemType: [Item.gold, ...drops.map(([item]) => item)],
    rewardItemValue: [Math.max(1, Math.round(3 * power * (isBig ? 20 : 1))), ...drops.map(([, count]) => Math.round(count))],
    rewardItemSeed: [10000, ...drops.map(([, , chance]) => chance)], rewardExp: Math.max(1, Math.round(5 * power * (isBig ? 20 : 1))),
    groundType: flies(look) ? 2 : 1, groundPositionY: 0, moveSpeed: isBig ? 60 : 110, attackGroundType: [1, 2],
    attackDistance: isBig ? 200 : shoots(look) ? 260 : 90, reactionDistance: isBig ? 500 : 200,
    ...cells,
  });
};

// Depth, health, attack, with straight lines between them: how much more health than 25 monsters has a boss who can fall, and how much
// harder he strikes than a boss who only measures damage. The hero's skills outgrow the monsters, and a duel should last half a minute.
const duelSteps = [
  [0, 1, 1.2], [6, 1, 1.6], [9, 1, 1.35], [12, 1.05, 1.17], [15, 1.4, 1.2], [18, 2.3, 0.93], [21, 3.1, 0.88], [24, 3.2, 0.91], [27, 3.7, 1],
  [30, 4.7, 1.14], [33, 6.1, 1.34], [36, 8.3, 1.57], [39, 10, 1.6], [42, 16.5, 2.15], [48, 23, 2.25], [55, 23, 2.5],
];
const duelFactor = (depth, column) => {
  const next = duelSteps.findIndex(step => step[0] >= depth);
  const [from, to] = [duelSteps[next - 1], duelSteps[next]];
  return from[column] + (depth - from[0]) / (to[0] - from[0]) * (to[column] - from[column]);
};
// They learn one trick more in each region. The last is that of their element, which the keepers of the trials know from the start.
const duellist = (id, look, depth, drops, { health = 1, keeps } = {}) => enemy(id, look, depth, drops, {
  hp: Math.round(36 * 25 * statUnit * toughness(depth) * duelFactor(depth, 1) * health),
  attack: Math.round(6 * 2 * statUnit * strength(depth) ** 1.11 * duelFactor(depth, 2)), moveSpeed: 140,
  attribute: keeps ?? elementOf(look), attackSpeed: 0.4,
  skill: [
    104, ...range(111, 111 + Math.min(6, regionAt(depth))), ...(keeps || regionAt(depth) > 6 ? [140 + (keeps ?? elementOf(look))] : []),
  ],
});

const basicAttackOf = look => shoots(look) ? 102 : 101;
for (const depth of range(1, lastDepth)) {
  const region = regions[regionAt(depth)];
  region.folk.forEach((look, i) =>
    enemy(monster(depth, i), look, depth, [...materialDrops(i), ...currencyDrops(depth)[i], ...markDrops(depth, i)], {
      skill: [basicAttackOf(look)],
    }));
  const bossDrops = [[Item.herbs + regionAt(depth) % 6, 10, 10000], [Item.skillDust, 20 * strength(depth), 10000]];
  duellist(boss(depth), bossLook(depth), depth, bossDrops);
  if (depth === lastDepth) {
    duellist(lastBoss, bossLook(depth), depth, bossDrops, { health: 1.4 });
  }
}

// Nothing that gives damage back: against an enemy who never falls, the stronger hero would die the sooner.
const sparring = (id, name, actorId, depth) =>
  enemy(id, bossLook(depth), depth, [], { name: text(name), actorId, skill: [103, 131, ...(depth > 18 ? [134] : [])] });
dummyDepths.forEach(depth => sparring(dummy(depth), 'Sir Splinter', dummyActor, depth));
guildBossDepths.forEach(depth => sparring(guildBoss(depth), 'Nibbles', guildBossActor, depth));

festivalDepths.forEach((depth, step) => regions[regionAt(depth)].folk.forEach((look, i) =>
  enemy(festivalMonster(depth, i), look, depth, [[Item.festivalCoin, 2 + step, 1500]], { skill: [basicAttackOf(look)] })));

// A keeper fights like the boss of his depth, in the look and the element of his trial.
['Treant:ember', 'Dragon:frost', 'Moth', 'Dragon:moss'].forEach((look, i) => trialDepths(i + 1).forEach(depth =>
  duellist(trialKeeper(i + 1, depth), look, depth, [], { keeps: i + 1 })));

// He stays where he was planted, and only slaps who stands too close.
for (const [id, skin, name] of [[strawman, 'normal', 'Old Stuffing'], [maskedStrawman, 'masked', 'Certainly Not Old Stuffing']]) {
  enemy(id, 'Treant', 3, [], { name: text(name), actorId: id, skin, skill: [101], attack: statUnit, moveSpeed: 0 });
}
enemy(worldBoss, 'Dragon', 24, [], {
  name: text('Brimoth the Enormous'), actorId: worldBoss, skin: 'enormous', skill: [105, 106, 134, 107], attackDistance: 320,
});
for (const area of leagueAreas) {
  enemy(area.world, area.look, 12, [], { name: text(area.boss), actorId: area.world, attribute: area.id, skill: [103, area.trick] });
}
