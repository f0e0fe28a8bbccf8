// Stats that no rule of this world grows by level are written as 0, since an absent one counts as 1.
const still = { growHp: 0, growMp: 0, growAttack: 0, growDefence: 0, growAttackSpeed: 0 };

const fames = [3, 3, 4, 4, 4, 5];
const gifts = [['attack x', 1.05], ['critical chance +', 0.05], ['skill damage +', 0.1], ['healing x', 1.5], ['gold %', 0.1], ['defence x', 1.2]];
for (const hero of heroes) {
  row({
    id: hero.id, name: text(hero.name), fame: fames[hero.id - 1], attribute: hero.element, nation: hero.nation, feature: [hero.id],
    type: 1, attackType: hero.reach > 200 ? 2 : 1, levelupType: 1, upgradeType: 1, enchantType: 1,
    hp: 300 * statUnit * hero.health, mp: 100, attack: 20 * statUnit * hero.attack, defence: 2 * statUnit * hero.health, attackSpeed: 1,
    // A thousand steps of growth double a hero.
    growHp: 0.3 * statUnit * hero.health, growMp: 0, growAttack: 0.02 * statUnit * hero.attack, growDefence: 0.002 * statUnit * hero.health,
    growAttackSpeed: 0,
    actorId: hero.id, skin: 'normal', groundType: 1, groundPositionY: 0, moveSpeed: 200, targetOrder: hero.id,
    attackGroundType: [1, 2], attackDistance: hero.reach, skill: [hero.id], reactionDistance: 9999, magicType: 1,
    ...bonuses([gifts[hero.id - 1]]),
  });
}

// What the first three wear as legends: the same people in better clothes.
const clothes = [['Swordsman', 'silver', 'Silver Wick'], ['Archer', 'forest', 'Fern in the leaves'], ['Mage', 'ember', 'Mabel, slightly on fire']];
clothes.forEach(([, skin, name], i) => row({
  id: 11 + i, name: text(name), fame: 5, attribute: heroes[i].element, nation: heroes[i].nation, type: 1, attackType: 1, upgradeType: 9,
  hp: 300 * statUnit, mp: 100, attack: 20 * statUnit, defence: 2 * statUnit, attackSpeed: 1, ...still,
  actorId: 7 + i, skin, groundType: 1, groundPositionY: 0, moveSpeed: 200,
  attackGroundType: [1, 2], attackDistance: heroes[i].reach, skill: [i + 1], reactionDistance: 9999,
}));

for (const pet of pets) {
  row({
    id: 900 + pet.id, name: text(pet.name), fame: 1, attribute: pet.element, nation: 1, type: 1, attackType: 1, upgradeType: 9,
    hp: 100 * statUnit, mp: 100, attack: 10 * statUnit, defence: statUnit, attackSpeed: 3, ...still,
    actorId: 300 + pet.id, skin: 'normal', groundType: 1, groundPositionY: 0, moveSpeed: 220, attackGroundType: [1, 2],
    attackDistance: 300, reactionDistance: 9999,
  });
}

// What lies about. Each of the three kinds carries two of the six finds, so that none dries up wherever the hero spends the night.
const finds = i => [[211 + i, 3, 1000], [214 + i, 3, 1000]];
// What each of the three kinds leaves behind, and its chance in 10,000. Dust is paid like gold, everything else by the piece.
const leftovers = depth => [
  [[21, 3.5 * strength(depth), 2000], [22, 3, 1000]],
  [[26, 10 * strength(depth), 2000], [23, 2, 1000]],
  [[24, 6, 2000], [36, 5 + depth ** 2 / 50, 1000]],
];
// The first three keep marks are found from the start, and one more in each further region.
const markDrop = (depth, i) => {
  const newest = Math.min(8, regionAt(depth) + 3);
  return [markItem(newest - (3 * (depth - 1) + i) % newest), 1, 2500];
};
const foe = (id, look, depth, drops, cells) => {
  const k = strength(depth);
  const big = isBoss(look);
  const [figure, skin] = split(look);
  row({
    id, name: cells.name ?? text(folkNames[look]), fame: big ? 5 : 1, attribute: 1 + folk.indexOf(look) % 4, nation: 0,
    type: big ? 2 : 1, attackType: 1, upgradeType: 9,
    hp: Math.round(36 * statUnit * toughness(depth) * (big ? 25 : 1)), mp: 100,
    attack: Math.round(6 * statUnit * k ** 1.11 * (big ? 2 : 1)), defence: Math.round(statUnit * k),
    attackSpeed: big ? 0.6 : 0.8, ...still,
    actorId: monsterActor(look), skin,
    rewardItemType: [1, ...drops.map(([item]) => item)],
    rewardItemValue: [Math.max(1, Math.round(3 * k * (big ? 20 : 1))), ...drops.map(([, count]) => Math.round(count))],
    rewardItemSeed: [10000, ...drops.map(([, , chance]) => chance)], rewardExp: Math.max(1, Math.round(5 * k * (big ? 20 : 1))),
    groundType: flies(look) ? 2 : 1, groundPositionY: 0, moveSpeed: big ? 60 : 110, attackGroundType: [1, 2],
    attackDistance: big ? 200 : shoots(look) ? 260 : 90, reactionDistance: big ? 500 : 200,
    ...cells,
  });
};

const blowOf = look => shoots(look) ? 102 : 101;
for (const depth of range(1, S)) {
  const region = regions[regionAt(depth)];
  region.folk.forEach((look, i) =>
    foe(monster(depth, i), look, depth, [...finds(i), ...leftovers(depth)[i], markDrop(depth, i)], { skill: [blowOf(look)] }));
  // Bosses learn a trick more in each region.
  const tricks = [111, 112, 113, 114, 115, 116, 117, 118].slice(0, 1 + regionAt(depth));
  const hoard = [[211 + regionAt(depth) % 6, 10, 10000], [21, 20 * strength(depth), 10000]];
  foe(boss(depth), region.boss, depth, hoard, { skill: [103, ...tricks] });
}

// Nothing that gives damage back: against a foe who never falls, the stronger hero would die the sooner.
for (const depth of range(1, S)) {
  foe(sparringBoss(depth), regions[regionAt(depth)].boss, depth, [], { skill: [103, 111, ...(depth > 18 ? [114] : [])] });
}

festivalDepths.forEach((depth, step) => regions[regionAt(depth)].folk.forEach((look, i) =>
  foe(reveller(depth, i), look, depth, [[61, 2 + step, 1500]], { skill: [blowOf(look)] })));

// A keeper fights like the boss of his depth, in the look and the element of his trial.
['Treant:ember', 'Dragon:frost', 'Moth', 'Dragon:moss'].forEach((look, i) => trialDepths.forEach(depth =>
  foe(trialKeeper(i + 1, depth), look, depth, [], { attribute: i + 1, skill: [103, ...range(111, 111 + regionAt(depth))] })));

// He stays where he was planted, and only slaps who stands too close.
foe(strawman, 'Treant', 3, [], { name: text('Old Stuffing'), actorId: strawman, skill: [101], attack: statUnit, moveSpeed: 0 });
foe(worldBoss, 'Dragon', 24, [], { name: text('Brimoth the Enormous'), actorId: worldBoss, skill: [103, 111, 114, 117], attackDistance: 320 });
for (const area of leagueAreas) {
  foe(area.world, area.look, 12, [], { name: text(area.boss), actorId: area.world, attribute: area.id, skill: [103, area.trick] });
}
