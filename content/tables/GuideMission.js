// One thing after another, and each new place when it opens. A goal names what it takes, and the goal before it pays that: so the
// pointer never leads to a price that can't be paid. Behind it: the buttons that the pointer leads through.
const goals = [];
let depth = 1;
let count = 0;
/**
 * Accounts remember the number of their goal, so it must keep its meaning: those of the first list count on as they stand here, and what
 * is added between them brings a number of its own.
 */
const goal = (type, condition, value, needs, ...path) => goals.push({ id: ++count, type, condition, value, needs, path, depth, place: depth });
const add = (id, ask, ...what) => {
  ask(...what);
  goals.at(-1).id = id;
  count--;
};
const nothing = null;
const gold = amount => [Item.gold, Number(amount.toPrecision(2))];
const find = (name, id) => table(name).find(row => +row.id === id);
const close = screen => `Prefab_Popup_${screen}/Close`;
const Tip = {
  training: 823050, auto: 823051, map: 823052, levelUp: 823053, mail: 823054, powerUp: 823055, gradeUp: 823056,
  equipBest: 823057, skillSlot: 823058, achievements: 823059, summon: 823060, fame: 823061, legend: 823062, boost: 823063,
  trait: 823064, mastery: 823065, dungeonKey: 823066, treasure: 823067, altar: 823068, trial: 823069, skill: 823073,
  counts: 823075,
};
/** The pointer shows the tip from the first of these steps on. */
const explain = (tip, first, ...rest) => [`${first}#${tip}`, ...rest];

/** What the levels cost from the one last asked for up to this one. */
const reached = {};
const priceUpTo = (track, level, priceOf) => {
  const from = reached[track] ?? 0;
  reached[track] = level;
  return sum(from + 1, level, priceOf);
};

// ---- The road. Where the hero is too weak to go on he stays, and later the map leads further.
const clear = id => {
  const number = (id - 1) % 6 + 1;
  const line = { 31: 2, 61: 3 }[id];
  // The map opens in the next region once the hero is strong enough for it
  const turn = line ? [`Root/Normal/WorldFilter/${line}`] : number === 1 ? ['Root/Normal/MapSelect/Right[New]?'] : [];
  depth++;
  const way = through('World', ...turn, `Root/Normal/${listRow(number)}/Button`, 'Root/Normal/Buttons');
  goal(Goal.clearStage, id, 1, nothing, ...(id > 1 ? explain(Tip.map, ...way) : []));
};
const hunt = (kills, needs = nothing) => goal(Goal.kills, 0, kills, needs);
const levelUp = level => goal(Goal.teamLevel, 0, level, nothing, ...explain(Tip.levelUp, 'TopUI/BattleInfo/LV/LevelUp'));

// ---- The hero
const [Attack, Health, Defence, Mana] = [1, 2, 3, 4];
/** By its id: the rows behind one at its highest level move up. */
const raise = (root, id) => `${root}/ScrollView/Grid/[${id}]/State/Normal/Use/On+`;
/** From the fourth region on the player pays for it himself. */
const fee = (stat, level) =>
  depth > 18 ? nothing : gold(priceUpTo(`training ${stat}`, level, n => +find('UpgradeLevel', n).needItemValue));
const train = (stat, level, ...then) => goal(Goal.upgradeLevel, stat, level, fee(stat, level),
  ...explain(Tip.training, ...through('Character', raise('StatRoot', stat))), ...then);
const SkillDamage = 14;
/** The way into it is left out for who has enough of what it would bring. */
const emptyMailbox = (...enough) => explain([Tip.mail, ...enough].join('#'),
  'TopUI/TopMenu/Mail[New]?', 'Prefab_Popup_Mail/AllGet[On]?', close('MailGetAll'), close('Mail'));
const powerUpPrice = level => +find('UpgradeLevel', 1000 + level).needItemValue;
/** Paid in full: the player is free to spend the points of his team levels on other power-ups. */
const powerUp = level => {
  const points = priceUpTo('power-up', level, powerUpPrice);
  goal(Goal.upgradeLevel, SkillDamage, level, [Item.powerUpPoints, points], ...emptyMailbox(`${Item.powerUpPoints}:${points}`),
    ...explain(Tip.powerUp, ...through('Character', 'Filter/Upgrade', raise('UpgradeRoot', SkillDamage))));
};
/**
 * No goal counts the levels of traits and masteries, so these count what they cost. They are paid twice: whoever has raised that one
 * before needs more for its next level.
 */
const spend = (item, amount, ...path) => goal(Goal.itemsSpent, item, amount, [item, 2 * amount], ...path);
const trait = (id, level) => spend(Item.traitPoints, priceUpTo(`trait ${id}`, level, n => +find('CharacteristicLevel', 100 * id + n).needItemValue),
  ...explain(Tip.trait, ...through('Character', 'Filter/Characteristic', `CharacteristicRoot/ScrollView/${id}/${id}`)),
  ...['LearnBtn?', 'LvUpBtn+'].map(button => `Prefab_Popup_Character_CharacteristicDetailInfo/Buttons/${button}`));
const promotion = [...through('Character', 'Filter/Promotion', 'PromotionRoot/Buttons/StartBtn'), startFight];
const altar = () => goal(Goal.altarOfferings, 0, 1, [Item.candleEnd, 1], ...explain(Tip.altar, ...through('Character', 'Filter/Altar')),
  close('EquipmentTranscendenceOpen'), 'Prefab_Popup_Character/AltarRoot/AltarBtn',
  // Only what the goal before has paid: "Add all" would burn all spare equipment
  ...[`ItemList/ScrollView/Grid/[${Item.candleEnd}]`, 'LvUpBtn'].map(button => `Prefab_Popup_Character_AltarLvUp/Choice/${button}`));

// ---- Gear. Four pieces make a grade; a red dot marks those that are better than the worn one.
const [Weapon, Armour, Belt, Ring] = [1, 2, 3, 4];
const [Common, Fine, Rare] = [1, 2, 3];
const piece = (slot, grade, count = 1) => [1000 + 100 * slot + 4 * grade - 3, count];
const shelf = slot => through('Equipment', ...(slot === Weapon ? [] : [`Filter/${['Armor', 'Accessory', 'Charm'][slot - 2]}`]));
const onShelf = button => `Prefab_Popup_Equipment/EquipmentRoot/Shelf/${button}`;
const onPiece = button => onShelf(`EquipmentDetailInfo/Detail/Buttons/${button}`);
const putOn = row => explain(Tip.equipBest, onShelf(listRow(row)), onPiece('EquipBtn?'));
const wearBest = (slot, row = '[New|Equip]') =>
  [...shelf(slot), ...explain(Tip.gradeUp, onShelf('UpgradeAll?'), close('EquipmentUpgradeAll')), ...putOn(row)];
/** The highest piece has a window of its own. */
const wearHighest = 'Prefab_Popup_Equipment_EgoDetailInfo/EgoDetailInfo/Buttons/EquipBtn?';
const wear = slot => goal(Goal.equipSlot, slot, 1, piece(slot, Common), ...wearBest(slot), wearHighest);
/** It ends at the forge when the worn piece is still the best. */
const merge = slot => goal(Goal.slotUpgrades, slot, 1, piece(slot, Common, 4), ...wearBest(slot, '[New]?'));
const pieceLevel = { [Weapon]: Goal.weaponLevel, [Armour]: Goal.armourLevel };
/**
 * With the first goal of a grade comes a piece of it, in case the summons brought none. The game puts the piece that counts and can be paid
 * in its place: mostly the worn one, which is open already.
 */
const polish = (slot, grade, level) => goal(pieceLevel[slot], grade, level, level === 3 ? piece(slot, grade) : nothing,
  ...shelf(slot), ...putOn('[New]?'),
  ...explain(Tip.counts, `${onShelf(listRow(4 * grade - 3))}/ItemCardPosition[!Choice]?`), onPiece('LvUpBtn+'));
const Book = 5;
/** Its tickets come as a gift, so that nobody needs gems for it. */
const summon = (chain, count, ...before) => goal(Goal.summonsOf, chain, count, [Item.weaponTicket + chain - 1, count], ...before,
  ...explain(Tip.summon, ...summonAt(chain, count > 1 ? 2 : 1)));
/** For who has spent the tickets. No goal of its own: a curious player has claimed them all by then. */
const claimAchievements = (ticket, count) => explain(`${Tip.achievements}#${ticket}:${count}`, 'TopUI/TopMenu/Achievment[New]?',
  'Prefab_Popup_Achievement/AllGet?', close('MailGet'), close('MailGetAll'), close('Achievement'));

// ---- Skills, by their place in the list
const active = (number, ...buttons) =>
  [...through('Skill', `ActiveRoot/${listRow(number)}`), ...buttons.map(button => `Prefab_Popup_Skill_ActiveDetailInfo/${button}`)];
let skillsKnown = 1;
const learn = (number, needs = nothing) => goal(Goal.skillsLearned, 0, ++skillsKnown, needs, ...active(number, 'NeedItem/GetBtn'));
const equip = (number, place, ...before) => goal(Goal.skillsEquipped, 0, place, nothing, ...before, ...explain(Tip.skillSlot,
  ...through('Skill', `ActiveRoot/SkillEquipt/Places/${place}`, `ActiveRoot/${listRow(number)}`)));
/** The fame that lifts the cap of its level may have gone to another skill before. */
const study = (number, level) => goal(Goal.skillLevel, 1000 + number, level, nothing,
  ...active(number, 'NeedItem/GetBtn?', 'HaveDescription/Buttons/FameUpBtn?'), 'Prefab_Popup_SkillFameUp/FameUpBtn?',
  'Prefab_Popup_Skill_ActiveDetailInfo/HaveDescription/Buttons/LvUpBtn+');
/** Fame lifts the cap of a skill's level. */
const famous = {};
const fame = (number, step) => {
  study(number, +find('SkillFameUp', 10 * number + step - 1).maxLevel);
  goal(Goal.skillsOfFame, step, famous[step] = (famous[step] ?? 0) + 1, [Item.skillEssence, +find('SkillFameUp', 10 * number + step).needItemValue],
    ...explain(Tip.fame, ...active(number, 'HaveDescription/Buttons/FameUpBtn')), 'Prefab_Popup_SkillFameUp/FameUpBtn');
};
const passive = (number, button) =>
  [...through('Skill', 'Filter/Passive', `PassiveRoot/${listRow(number)}`), `Prefab_Popup_Skill_PassiveDetailInfo/${button}`];
const learnHabit = number => goal(Goal.skillsLearned, 0, ++skillsKnown, nothing, ...passive(number, 'NeedItem/GetBtn'), close('Skill_PassiveDetailInfo'),
  ...[`PassiveSkillEquipt/Places/${number}`, listRow(number)].map(button => `Prefab_Popup_Skill/PassiveRoot/${button}`));
const practise = (number, level) => goal(Goal.skillLevel, 2000 + number, level, nothing,
  ...passive(number, 'NeedItem/GetBtn?'), 'Prefab_Popup_Skill_PassiveDetailInfo/HaveDescription/Buttons/LvUpBtn+');
const mastery = (id, level) => spend(Item.masteryPoints, priceUpTo(`mastery ${id}`, level, n => +find('MasteryLevel', 100 + n).needItemValue),
  ...explain(Tip.mastery, ...through('Skill', 'Filter/Mastery', `MasteryRoot/Mastery/ScrollView/Root/${id}`,
    ...['GetBtn?', 'LvUpBtn+'].map(button => `MasteryRoot/MasteryDetailInfo/Buttons/${button}`))));

// ---- Collections
const collection = (tab, ...buttons) => through('Collection', `Filter/${tab}`, ...buttons.map(button => `${tab}Root/${button}`));
const [Silver, Mabel, Axe] = [1, 3, 12];
const onLegend = (id, ...buttons) => [
  ...through('Collection', ...(id === Axe ? ['LegendRoot/Filter/Weapon'] : []), `LegendRoot/${listRow(id % 10)}/Plaque`),
  ...buttons.map(button => `Prefab_Popup_Collection_LegendDetailInfo/${button}`),
];
const legend = (id, level) => goal(Goal.legendLevel, id, level, [Item.cloth, 20 * level],
  ...onLegend(id, 'NeedItemRoot/GetBtn?', 'HaveRoot/Buttons/LvUpBtn+'));
const relic = (id, level) => goal(Goal.relicLevel, id, level, nothing,
  ...collection('Relic', `Shelves/${listRow(Math.floor(id / 10))}/ViewBtn`, `RelicDetailInfo/${listRow(id % 10)}/Buttons/LvUpBtn+`));
const keepMarks = () => goal(Goal.markEnchants, 0, 1, [markItem(1), 20], ...collection('KeepMark', 'LevelUpAll'));
/** Its card is the sixth, since artifacts and soul stones are summoned elsewhere. */
const summonPet = () => goal(Goal.summonsOf, 8, 1, [Item.petTicket, 1], ...explain(Tip.summon, ...summonAt(6)));
/** Right after a summon, since a new pet's first levels are cheap whatever it eats. */
const feedPets = () => goal(Goal.petLevelUps, 0, 1, gold(300 * worth(depth)), ...collection('Pet', 'LevelUpAll'));
const soulStones = count => goal(Goal.soulStones, 0, count, [Item.soulStoneTicket, count],
  ...collection('SoulStone', 'GachaRoot/ButtonGrid/Buy1Button'));
const firstPattern = button =>
  [...through('Equipment', 'Filter/Pattern', `PartternRoot/Patterns/${listRow(1)}`), `Prefab_Popup_Equipment_PatternDetailInfo/${button}`];
const town = 'GlobalMenu/BottomBtn/Grid/TownBtn';
const growTown = level => goal(Goal.townLevel, 0, level, [Item.townCoin, 100 * 2 ** level],
  town, 'Prefab_Popup_Town/UI/BottomMenu/TownLvUp', 'Prefab_Popup_Town_LvUp/TownLvDetail/LvUpRoot/LvUpBtn');

// ---- The other worlds. Their screens open on the next stage to win.
const win = (world, number, needs, ...path) => goal(Goal.clearStage, 100 * world + number, 1, needs, ...path);
const listed = (tab, world) =>
  [...through('World', `Filter/${tab}`, `Root/${tab}/${listRow(`[${world}]`)}/Bg`), `Prefab_Popup_World${tab}Select/Buttons/StartBtn`, startFight];
/** A ticket for each floor since the last that it asked for. */
const tower = (floor, world = 201) =>
  win(world, floor, [Item.towerTicket, priceUpTo(`tower ${world}`, floor, () => 1)], ...listed('Tower', world));
const lair = (number, world = 31) => win(world, number, [Item.bossTicket, 1], ...listed('Boss', world));
const dungeon = number => win(131, number, nothing, ...intoDungeon(1, 'StartBtn_NoNeedItem'),
  ...[presets('SkillOnlyRoot'), startFight].map(step => `${step}?`));
const dungeonReward = () => goal(Goal.itemsSpent, Item.dungeonKey, 1, [Item.dungeonKey, 1],
  ...explain(Tip.dungeonKey, ...intoDungeon(1, 'RewardBtn')), 'Prefab_Popup_StageMultiRewardSelect/RewardGetBtn');
const trialTower = floor => win(81, floor, nothing, ...through('World', 'TrialTower'), 'Prefab_Popup_WorldTrialTowerSelect/Buttons/StartBtn', startFight);
const adventure = (number, world = 211) => win(world, number, [Item.adventureTicket, 1], ...through('World', 'Adventure'),
  `Prefab_Popup_AdventureMap/WorldRoot/${world}`,
  'Prefab_Popup_AdventureStageInfo/Stage/Buttons/StartBtn', startFight);
const march = number => win(161, number, nothing, ...intoDungeon(2, 'StartBtn_NoNeedItem'), startFight);
const training = floor => win(151, floor, [Item.trainingTicket, 1], ...intoDungeon(3, 'StartBtn_NolimitItem'), startFight);
const festival = (kind, world, number) => win(world, number, [Item.eventTicket, 1], 'GlobalMenu/EventWorldMap',
  `Prefab_Popup_WorldEvent/Event/${listRow(`[${world}]`)}/Bg`, `Prefab_Popup_WorldEvent${kind}Select/Buttons/StartBtn`, startFight);
const rank = number => win(101, number, nothing, ...promotion);
// The trials have a scene of their own, where the pointer can't follow; their map marks what is new.
const trials = through('World', 'Trial');
const trial = (element, number) => win(90 + element, number, nothing, ...explain(Tip.trial, ...trials));

// ---- Dusk Meadow: training, gear and skills
train(Attack, 5, close('Character'));
goal(Goal.skillUses, 0, 1, nothing, ...explain(Tip.skill, 'TopUI/BattleInfo/Skill/Grid/Holder0/Card/0+?'),
  ...explain(Tip.auto, 'TopUI/BattleInfo/Skill/Auto[!On]?'));
clear(1);
summon(Weapon, 10); merge(Weapon); polish(Weapon, Common, 3); levelUp(2); learn(2, [5002, 1]); equip(2, 2, ...emptyMailbox());
clear(2);
summon(Armour, 10, ...claimAchievements(Item.armourTicket, 10)); wear(Armour); train(Health, 5); study(1, 3);
clear(3);
goal(Goal.openBoosts, 0, 1, nothing, ...explain(Tip.boost, 'GlobalMenu/AdsBuff/AdsBuffBtn'));
learn(6); equip(6, 3); train(Attack, 10); polish(Weapon, Fine, 3);
clear(4);
trait(1, 3); levelUp(10);
goal(Goal.legendsOwned, 0, 1, [Item.cloth, 50], ...explain(Tip.legend, ...onLegend(Silver, 'NeedItemRoot/GetBtn')));
powerUp(10); polish(Armour, Fine, 3); train(Health, 10);
clear(5);
dungeon(1);
goal(Goal.artifactSummons, 6, 1, [Item.artifactTicket, 1], ...collection('Artifact', 'GachaRoot/ButtonGrid/Buy1Button'));
summon(Weapon, 10); polish(Weapon, Fine, 8); train(Attack, 15); relic(11, 5); train(Health, 15); levelUp(14); powerUp(24);
clear(6);

// ---- Deep Forest: the other worlds, the town and the pets
learnHabit(1); rank(1); summon(Book, 1); fame(1, 1); train(Attack, 20); trait(3, 3); practise(1, 10); legend(Silver, 5); hunt(40);
clear(7);
summon(Belt, 10); wear(Belt); tower(1); keepMarks(); summon(Weapon, 10); polish(Weapon, Rare, 3); levelUp(22); powerUp(32);
clear(8);
goal(Goal.visitTown, 0, 1, nothing, town);
lair(1); trialTower(1); summon(Armour, 10); polish(Armour, Rare, 3); fame(2, 1); train(Attack, 25); train(Health, 22);
clear(9);
summonPet(); feedPets(); learn(7); equip(7, 4); fame(6, 1); dungeonReward(); train(Attack, 30); trait(6, 3); levelUp(30); powerUp(40);
clear(10);
goal(Goal.itemsSpent, Item.gold, +find('TreasurePrice', 1).needItemValue, nothing, ...explain(Tip.treasure, ...collection('Treasure', 'Buttons/Make')));
adventure(1); summon(Weapon, 20); polish(Weapon, Rare, 4); fame(7, 1); train(Attack, 36); relic(14, 8); train(Defence, 15); legend(Axe, 5);
clear(11);
summon(Ring, 1); wear(Ring); tower(2); keepMarks(); fame(1, 2); train(Attack, 42); summon(Armour, 20); polish(Armour, Rare, 4);
train(Health, 32); relic(11, 10); levelUp(36); powerUp(46);
clear(12);

// ---- Crystal Cave: masteries, the guild, patterns, soul stones and the altar
mastery(101, 7); learnHabit(2); rank(2);
goal(Goal.visitTrials, 0, 1, nothing, ...trials);
summon(Weapon, 20); polish(Weapon, Rare, 5); trialTower(2); fame(2, 2); practise(2, 10); train(Attack, 46); legend(Mabel, 3);
clear(13);
goal(Goal.joinGuild, 0, 1, nothing, ...joinGuild);
growTown(2); dungeon(2); train(Attack, 51); mastery(104, 6); fame(6, 2); summonPet(); relic(21, 8); train(Health, 40); levelUp(43); powerUp(52);
clear(14);
goal(Goal.patternsEquipped, 0, 1, nothing, ...firstPattern('EquipBtn'));
goal(Goal.patternLevelUps, 0, 5, nothing, ...firstPattern('LvUpBtn+'));
summon(Weapon, 20); merge(Weapon); fame(7, 2); train(Attack, 56); dungeonReward(); hunt(100); train(Defence, 40); hunt(110, [Item.traitPoints, 300]);
hunt(120, [Item.masteryPoints, 60]); keepMarks(); legend(Axe, 8);
clear(15);
soulStones(3); learn(8); equip(8, 5); fame(8, 1); trialTower(3); summon(Armour, 20); merge(Armour); train(Attack, 61);
fame(8, 2); relic(24, 8); summon(Weapon, 20); merge(Weapon); train(Health, 56); levelUp(50); powerUp(56);
clear(16);
altar(); lair(2); summon(Weapon, 20); merge(Weapon); train(Attack, 66); hunt(120, [Item.masteryPoints, 60]); train(Defence, 50); dungeon(3);
dungeonReward(); hunt(120); fame(1, 3); summonPet(); train(Health, 70); hunt(140, [Item.traitPoints, 400]);
clear(17);
goal(Goal.enterWorld, 999, 1, [Item.guildBossTicket, 1], ...joinGuild, 'Prefab_Popup_Guild/LeftInfo/Doors/DungeonBtn',
  'Prefab_Popup_GuildBoss/RightInfo/Buttons/StartButton', startFight);
trialTower(4); keepMarks(); summon(Weapon, 20); merge(Weapon); altar(); train(Attack, 71); train(Defence, 62); dungeonReward();
levelUp(56); fame(2, 3); relic(31, 8); legend(Mabel, 7); powerUp(60);
clear(18);

// ---- Snowy Pass: the last feature, and more of all the others
goal(Goal.worldBossFights, 0, 1, nothing, ...through('World', 'Filter/WorldBoss', 'Root/WorldBoss/Buttons/StartBtn_NoNeedItem'), startFight);
learnHabit(3); rank(3); practise(3, 10); dungeon(4); dungeonReward(); hunt(150); fame(6, 3); summon(Armour, 20); merge(Armour);
relic(34, 8); train(Health, 80); train(Defence, 74); levelUp(61); powerUp(63);
// The combat power says nothing of mana, and a boss takes more of it than there was at first.
add(1190, train, Mana, 30);
clear(19);
trialTower(6); tower(3); train(Attack, 75); hunt(150); fame(7, 3); adventure(2); altar(); levelUp(65); summon(Weapon, 20); merge(Weapon);
dungeonReward(); hunt(150); fame(8, 3); legend(Axe, 13); summonPet(); train(Defence, 80); levelUp(68); powerUp(67); train(Health, 86); keepMarks();
clear(20);
// The league pass is for the detour that opens here.
hunt(200, [Item.leagueTicket, 1]); trialTower(7); dungeonReward(); relic(14, 10); relic(21, 10); train(Attack, 77); summon(Weapon, 20); merge(Weapon);
hunt(200); legend(Silver, 15); train(Attack, 79); levelUp(75); powerUp(72); legend(Mabel, 11); altar(); tower(4); hunt(200); train(Attack, 81);
relic(24, 10); relic(31, 10); summonPet(); hunt(200); train(Attack, 83); hunt(200); levelUp(78); powerUp(73); train(Attack, 84);
add(1210, train, Mana, 60);
clear(21);

// ---- The days after. The player knows every place now. Each stage brings two errands, floors of the other worlds that he wins with
// ease, and things that take their time, of which a visit of eight minutes finishes one.
const worlds = {
  31: lair, 32: n => lair(n, 32), 81: trialTower, 91: n => trial(1, n), 92: n => trial(2, n), 93: n => trial(3, n), 94: n => trial(4, n),
  101: rank, 131: dungeon, 151: training, 161: march, 201: tower, 202: n => tower(n, 202), 203: n => tower(n, 203), 211: adventure,
  212: n => adventure(n, 212), 213: n => adventure(n, 213), 214: n => adventure(n, 214), 302: n => festival('Tower', 302, n),
  303: n => festival('Boss', 303, n),
};
const worldOf = floor => Math.floor(floor / 100);
const errands = {
  22: [8108, 21103], 23: [3103, [growTown, 3]], 24: [13105, 9101], 25: [10104, [summon, Ring, 10]], 26: [8109, 9201], 27: [[levelUp, 85], 21104],
  28: [13106, 3104], 29: [9301, [summon, Book, 10]], 30: [8110, 20105], 31: [10105, 9102], 32: [13107, [levelUp, 100]], 33: [8112, 21105],
  34: [9202, 3105], 35: [[growTown, 4], [summon, Belt, 10]], 36: [13108, 9302], 37: [8114, [levelUp, 115]], 38: [9103, 21106],
  39: [[summon, Weapon, 10], 9203], 40: [8115, 13109], 41: [9303, [levelUp, 125]], 42: [21107, 9104], 61: [8117, [summon, Armour, 10]],
  62: [9204, 21108], 63: [13110, [levelUp, 135]], 64: [8118, 9304], 65: [9105, [growTown, 5]], 66: [8119, [levelUp, 145]],
};
const ask = errand => Array.isArray(errand) ? errand[0](...errand.slice(1)) : worlds[worldOf(errand)](errand % 100);

/** The first list ended with these floors, from its 346th goal on. */
const firstFloors = [
  13111, 3106, 9205, 20110, 21108, 3107, 9305, 20115, 13112, 3108, 8120, 20120, 3204, 20210, 20310, 9401, 3207, 20220, 20320, 9402, 9403, 9404, 9405,
];
const addFloor = floor => add(firstFloors.includes(floor) ? 346 + firstFloors.indexOf(floor) : floor, ask, floor);

/** Where the guide takes several floors at once: up to each boss of a spire, and a march brings many waves. */
const strides = { 161: [3, 5, 7, 10], 202: [5, 10, 15, 20], 203: [5, 10, 15, 20] };
const powerOf = Object.fromEntries(table('Stage').map(row => [row.id, +row.minBattlePoint]));
const isAsked = floor => goals.some(({ type, condition }) => type === Goal.clearStage && condition === floor);
const winds = [9401, 9402, 9403, 9404, 9405];
const spare = Object.keys(powerOf).map(Number)
  .filter(floor => worlds[worldOf(floor)] && !isAsked(floor) && ![...Object.values(errands).flat(), ...winds].includes(floor))
  .filter(floor => strides[worldOf(floor)]?.includes(floor % 100) ?? true)
  .sort((a, b) => powerOf[a] - powerOf[b]);
/** The easiest floor that has its turn by then, if it takes no more power. */
const addEasiest = power => {
  const next = spare.findIndex(floor => powerOf[floor] <= power && (floor % 100 === 1 || strides[worldOf(floor)] || isAsked(floor - 1)));
  if (next >= 0) {
    addFloor(...spare.splice(next, 1));
  }
};

/** The level of attack with which a player comes there who plays a little three times a day. Health and defence lag behind. */
const trainedAt = depth => Math.round(depth < 37 ? 105 + 4.3 * (depth - 23) : 165 + 2 * (depth - 37));
const useSkills = times => goal(Goal.skillUses, 0, times, nothing, ...explain(Tip.auto, 'TopUI/BattleInfo/Skill/Auto[Off]?'));
for (const [stage, [first, second]] of Object.entries(errands)) {
  let id = 1000 + 10 * stage;
  const fill = (what, ...how) => add(id++, what, ...how);
  const easyFloor = () => addEasiest(powerOf[stage] / 5);
  ask(first); easyFloor(); fill(hunt, 700);
  fill(train, Attack, trainedAt(depth) - 2); easyFloor(); fill(useSkills, 300);
  fill(train, Health, trainedAt(depth) - 10); ask(second); fill(hunt, 700);
  easyFloor(); fill(train, Defence, trainedAt(depth) - 10); fill(useSkills, 300); easyFloor();
  clear(+stage);
  // It comes up two stages later, when he has won it: the sign above the guide leads him along the road.
  goals.at(-1).place = Math.min(depth + 1.5, lastDepth + 1);
}
// Who comes from the road would still be too weak for these two.
goals.find(({ condition }) => condition === 10104).place = 27;
goals.find(({ condition }) => condition === 10105).place = 34;

// ---- Behind the road: all other floors, and Wind, who takes weeks, with other things beside him
let lastId = 2000;
const meanwhile = () => ++lastId % 2 ? add(lastId, useSkills, 500) : add(lastId, hunt, 1000);
// The first list asked for this one twice, and accounts may stand there.
addFloor(21108);
while (spare.length > 0) {
  addEasiest(Infinity); addEasiest(Infinity);
  meanwhile();
}
for (const wind of winds) {
  addFloor(wind);
  range(1, 12).forEach(meanwhile);
}

// A goal that pays for nothing in particular pays a little gold, and a stage some gems.
const tip = ({ type, depth }) => type === Goal.clearStage || depth > 20 ? [Item.gems, 20] : gold(200 * worth(depth));
goals.sort((a, b) => a.place - b.place);
goals.forEach((entry, i) => row({
  id: entry.id, order: i + 1, criteriaType: entry.type, criteriaCondition: entry.condition, criteriaValue: entry.value,
  ...reward(...goals[i + 1]?.needs ?? tip(entry)), ...guideSteps(entry.path),
}));
