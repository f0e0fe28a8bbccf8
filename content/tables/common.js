// Read before every recipe. The whole world grows from these few numbers.
const depthGrowth = 1.20;   // of monsters, from one depth to the next
const pricePower = 1.55;    // prices follow strength by this power
const lastDepth = 48;
const totalGrowth = depthGrowth ** (lastDepth - 1);
const statUnit = 10;        // size of attack, health and defence: so large that each early level shows
const stampSeconds = 0.7;    // from a boss's raised foot to the blow: long enough to step aside
const firstKills = 60;      // what the first depth takes
const weekKills = 115000;   // what a week brings, the time away and the drop bonuses included

/** Strength of a monster at a depth, 1 at the first. */
const strength = depth => depthGrowth ** (depth - 1);

/** Behind the first two hours the nights away pay for most growth. This factor sets on which day the last stage falls. */
const weekDrag = depth => 1.09 ** Math.max(0, depth - 24);

/**
 * What it takes to win there. It outgrows the main stats as one feature after another multiplies the damage too; from depth 38 on
 * nothing new does.
 */
const toughness = depth => strength(depth) ** (1 + 0.39 * Math.sin(Math.PI / 2 * Math.min(1, depth / 38)) ** 2) * weekDrag(depth);

/** Kills that a player needs at a depth: a tenth more each time, so that the last falls after a week. */
const kills = depth => firstKills * strength(depth) ** (pricePower - 1);

/** Factor, at a level, of a track that has so many levels and that share of all growth. */
const growth = (share, levels, level) => totalGrowth ** (share * level / levels);

/** Price of that level; `scale` below gives the price scale of a track. */
const price = (priceScale, levels, level) => Math.max(1, Math.round(priceScale * totalGrowth ** (pricePower * level / levels)));

const range = (from, to) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
const sum = (from, to, f) => range(from, to).reduce((all, n) => all + f(n), 0);

// ---- Names for ids

/** A misspelt name throws; as `undefined` it would leave its cell out unnoticed. */
const strict = ids => new Proxy(ids, {
  get: (_, name) => {
    if (!(name in ids)) {
      throw new Error(`no id is named "${name}"`);
    }
    return ids[name];
  },
});

/** Currencies, tickets and goods. Free and paid gems count together, and so do lanterns. */
const Item = strict({
  gold: 1, gems: 2, lanterns: 3, paidGems: 12, paidLanterns: 13,
  powerUpPoints: 4, expScroll: 5, skillDust: 21, skillEssence: 22, masteryPoints: 23, traitPoints: 24, limitBreakCore: 25, relicDust: 26,
  redStone: 31, cloth: 36, townCoin: 55, festivalCoin: 61, labyrinthSteps: 62, cardKey: 63,
  bossTicket: 121, dungeonKey: 122, trainingTicket: 123, patternTicket: 124, towerTicket: 125, adventureTicket: 126,
  worldBossTicket: 131, guildBossTicket: 132, leagueTicket: 133, eventTicket: 134,
  weaponTicket: 141, armourTicket: 142, beltTicket: 143, ringTicket: 144, skillTicket: 145, artifactTicket: 146, soulStoneTicket: 147,
  petTicket: 148, heroTicket: 149,
  choiceBox: 201, boxOfBooks: 202, rattlingBox: 203, nameScroll: 204, festivalLantern: 205,
  herbs: 211, wood: 212, crystal: 213, feather: 214, ore: 215, courage: 216,
  nightLight: 241, misersLamp: 242, findersLantern: 243,
  ringPolish: 244, ringStand: 245, jewellersGlass: 246, candleEnd: 1501, paperCrown: 1502,
});

/** The rows of Criteria.js that missions, achievements and the guide ask for. */
const Goal = strict({
  teamLevel: 1, kills: 2, itemsSpent: 5, playMinutes: 10, clearStage: 12, enterWorld: 13, joinGuild: 15, summons: 17, summonsOf: 18,
  upgradeLevel: 24, visitTown: 28, stagesCleared: 29, equipmentLevelUps: 31, weaponsOfGrade: 33, weaponLevel: 34, armourOfGrade: 35, armourLevel: 36,
  equipSlot: 40, slotUpgrades: 41, artifactSummons: 43, townLevel: 46, skillsLearned: 51, skillLevelUps: 52, skillFameUps: 53, skillsOfFame: 56,
  skillLevel: 57, skillsEquipped: 58, skillUses: 59, relicLevel: 63, legendsOwned: 72, legendLevel: 75, markEnchants: 79, loginDays: 81,
  visitTrials: 85, adsWatched: 88, openBoosts: 89, worldBossFights: 91, soulStones: 93, altarOfferings: 101, patternsEquipped: 111,
  patternMerges: 114, patternLevelUps: 115, petLevelUps: 118,
});

// ---- Columns that many tables share

const grades = ['', 'stone', 'leaf', 'sky', 'violet', 'gold', 'coral', 'prismatic'];
const elements = ['', 'Fire', 'Ice', 'Lightning', 'Wind'];

const picture = (folder, atlas, image, prefix = '') => prefix
  ? { [`${prefix}Folder`]: folder, [`${prefix}Atlas`]: atlas, [`${prefix}Image`]: image }
  : { folder, atlas, image };

/** An icon of the items atlas, in a grade's colours when one is given. */
const icon = (name, grade = 0, prefix = '') => picture('Icon/', 'Items', grade ? `${name}-${grades[grade]}` : name, prefix);

const gearIcon = name => picture('Icon/', 'Gear', name);
const mapIcon = name => picture('WorldMaps/', 'WorldMaps', name);
const relicIcon = name => picture('Icon/', 'Relics', name);
const growthIcon = (name, prefix = '') => picture('Icon/', 'Growth', name, prefix);

/** A picture of the widget kit. */
const ui = (name, prefix = '') => picture('Common/', 'Common', name, prefix);

/** The card behind an icon, in a grade's colour. */
const card = (grade, prefix = 'backGround') => ui(`card-${grades[grade]}`, prefix);

/** The portrait of a figure and its skin. */
const portrait = (figure, skin = 'normal', prefix = '') =>
  picture('Icon/', 'Figures', skin === 'normal' ? figure : `${figure}-${skin}`, prefix);

/** A price: item and amount, item and amount, ... */
const cost = (...parts) => ({
  needItemType: parts.filter((_, i) => i % 2 === 0),
  needItemValue: parts.filter((_, i) => i % 2 === 1).map(Math.round),
});

/** A reward in the columns of missions. */
const reward = (item, count) => ({ rewardItemType: item, rewardItemValue: Math.round(count) });

/** The guide mission that asks to clear a stage. */
const guideTo = stage => table('GuideMission').find(mission =>
  +mission.criteriaType === Goal.clearStage && +mission.criteriaCondition === stage).id;
// The cells of a guide's path, and the button of the menu bar with which most begin
const guideSteps = path => Object.fromEntries(path.map((step, i) => [`step${i + 1}`, step]));
const menu = name => `GlobalMenu/Menu/${name}`;
// The way into a screen of the menu bar, and on through its buttons
const through = (screen, ...buttons) => [menu(screen), ...buttons.map(button => `Prefab_Popup_${screen}/${button}`)];
// A row of a list, from 1; and ways that missions and detours share
const listRow = number => `List/ScrollView/Grid/${number}`;
const summonAt = (card, button = 1) => through('Shop', `GachaRoot/ScrollView/Grid/${card}/ButtonGrid/Buy${button}Button`);
// Before a fight in another world the player confirms his presets, on a form that grows when passive skills open
const presets = form => `Prefab_Popup_StageInfo_SkillSelect/${form}/BattleStart`;
const startFight = presets('PassiveOpenRoot');
// A member never sees the list of guilds, so the pointer skips that step
const joinGuild = ['TopUI/TopMenu/Menu', 'TopUI/MenuList/Grid/Guild', 'Prefab_Popup_GuildList/RightInfo/Guilds/ScrollView/Grid/1/JoinBtn'];
// The way to the screen of the dungeon at that place of its list, and on through its buttons
const intoDungeon = (place, ...buttons) => [
  ...through('World', 'Filter/Dungeon', `Root/Dungeon/${listRow(place)}/Bg`),
  ...buttons.map(button => `Prefab_Popup_WorldDungeonSelect/Buttons/${button}`),
];

// ---- Stat bonuses

/**
 * What a bonus can change: the kind of stat, its name, and how it reads ('%' for shares, '-%' for what is better low). The rest is for
 * bonuses that aim at something: the kind of target and which one.
 */
const stats = {
  'attack': [41, 'Attack'], 'health': [42, 'Health'], 'defence': [43, 'Defence'],
  'attack speed': [44, 'Attack speed', '%'], 'move speed': [45, 'Move speed'], 'reach': [46, 'Range'], 'mana': [48, 'Mana'],
  'piercing': [49, 'Piercing attack'], 'critical damage taken': [50, 'Critical damage taken', '-%'],
  'damage': [51, 'Damage', '%'], 'damage taken': [52, 'Damage taken', '-%'],
  'skill damage': [53, 'Skill damage', '%'],
  'fire damage': [54, '{1} skill damage', '%', 42, 1], 'ice damage': [54, '{1} skill damage', '%', 42, 2],
  'lightning damage': [54, '{1} skill damage', '%', 42, 3], 'wind damage': [54, '{1} skill damage', '%', 42, 4],
  'training': [56, 'Training bonuses', '%', 51, 1], 'power-up': [56, 'Power-up bonuses', '%', 51, 2],
  'belt damage': [57, 'All damage (belts)', '%'], 'ring damage': [58, 'All damage (rings)', '%'],
  'soul stone damage': [59, 'All damage (soul stones)', '%'],
  'lowest damage': [61, 'Lowest damage', '%'], 'highest damage': [62, 'Highest damage', '%'],
  'critical chance': [63, 'Critical chance', '%'], 'critical damage': [64, 'Critical damage', '%'],
  'second critical chance': [65, 'Double critical chance', '%'], 'second critical damage': [66, 'Double critical damage', '%'],
  'third critical chance': [67, 'Triple critical chance', '%'],
  'healing': [72, 'Healing per second', '%'], 'healing by kills': [74, 'Healing per kill', '%'],
  'healing by hits': [76, 'Healing per hit', '%'], 'mana by hits': [78, 'Mana per hit', '%'],
  'mana by time': [82, 'Mana per second', '%'], 'mana by kills': [84, 'Mana per kill', '%'],
  'skill level': [91, 'Skill level'], 'cool time': [92, 'Cooldown', '-%'], 'skill cost': [93, 'Mana cost', '-%'],
  'fire targets': [95, '{1} skill targets', '', 42, 1], 'ice targets': [95, '{1} skill targets', '', 42, 2],
  'skill reach': [96, 'Skill range'], 'skill area': [97, 'Skill area'],
  'gold': [31, '{1} found', '%', 1, 1], 'finds': [34, 'Drop rate', '%'], 'experience': [32, 'Experience', '%'],
  'monster damage': [101, 'Damage to monsters', '%', 23, 1], 'boss damage': [102, 'Damage to bosses', '%', 23, 2],
  'boss dust': [36, 'Relic dust (Bosses)', '%', 1, Item.relicDust], 'tower pay': [35, 'Tower rewards', '%'],
  'damage cap': [111, 'Damage limit per hit', '-%'],
  'block': [112, 'Block'], 'dodge': [113, 'Dodge chance', '%', 0, 100], 'cool time skip': [121, 'Instant recast', '%'],
  'sun shape damage': [131, 'All damage (sun patterns)', '%'], 'moon shape damage': [132, 'All damage (moon patterns)', '%'],
  'star shape damage': [133, 'All damage (star patterns)', '%'], 'pet damage': [134, 'All damage (pets)', '%'],
  // These count now and then. What the name says is the condition: hits, percent, foes, seconds, or hundredths of a percent.
  'worn down': [103, 'Damage per 10 hits on a foe (5x)', '%', 0, 10],
  'heavy hits': [104, 'Hits for 10%+ of a foe\'s health', '%', 0, 10],
  'heavy hits taken': [105, 'Hits for 10%+ of your health', '-%', 0, 10],
  'damage taken in need': [106, 'Damage taken below 30% health', '-%', 0, 29],
  'duel damage': [114, 'Damage with up to 2 foes near', '%', 0, 2],
  'crowd damage': [115, 'Damage among 3+ foes', '%', 0, 3],
  'damage taken in a crowd': [116, 'Damage taken among 3+ foes', '-%', 0, 3],
  'moving defence': [117, 'Defence while moving', '%'],
  'fresh damage': [118, 'Damage at full health', '%', 0, 10000],
  'defence in need': [119, 'Defence below half health', '%', 0, 4999],
  'rested damage': [120, 'Damage after 3 s unhurt', '%', 0, 3],
};

/** How a bonus counts: '+' is added, '%' joins the other percentages, 'x' multiplies on its own. */
const ways = ['+', '%', 'x'];

const bonusId = (kind, target, way) => (kind * 1000) + (target * 10) + ways.indexOf(way);

/** Columns of bonuses, each as ['attack x', value, gain with each level]. */
const bonuses = (list, prefix = '') => {
  const name = column => `${prefix ? `${prefix}Contents` : 'contents'}Function${column}`;
  const parts = list.map(([what, value, gain]) => {
    const [kind, , , target = 0, condition = 0] = stats[what.slice(0, -2)];
    return { id: bonusId(kind, target, what.slice(-1)), condition, value, gain };
  });
  const columns = {
    [name('Type')]: parts.map(part => part.id),
    [name('Condition')]: parts.map(part => part.condition),
    [name('Value')]: parts.map(part => part.value),
  };
  if (parts.some(part => part.gain !== undefined)) {
    columns[name('PlusValue')] = parts.map(part => part.gain ?? 0);
  }
  return columns;
};

/** The three stats that decide a fight; tracks take turns with them. */
const main = ['attack', 'health', 'defence'];

/**
 * One of `count` things that have a share of all growth together, a third for each main stat: its factor at level 1, and what each
 * further level adds.
 */
const growing = (share, count, levels) => {
  const ownShare = share * 3 / count;
  const first = totalGrowth ** (ownShare / levels);
  return [first, (totalGrowth ** ownShare - first) / Math.max(levels - 1, 1)];
};

/** What a win at a depth is worth against one at the first. */
const worth = depth => strength(depth) ** pricePower;

/** Scale of the prices of a track whose levels cost the budget together. */
const scale = (budget, levels) => budget / sum(1, levels, level => totalGrowth ** (pricePower * level / levels));

/** Gold that kills bring up to a depth. */
const goldUpTo = depth => sum(1, depth, each => 3 * strength(each) * kills(each));

/**
 * Price of a level in things that drop by the piece, as many at every depth. All levels together take so many of them for each kill
 * of a week, and the last one more than a day's. Half as many levels again go on in the same way, and last for months.
 */
const dropPrice = (perKill, levels, level) => {
  const killsUpTo = step => weekKills * totalGrowth ** (0.62 * (step / levels - 1));
  return Math.max(1, Math.round(perKill * (killsUpTo(level) - killsUpTo(level - 1))));
};

/**
 * Spans of team levels, each as its first level and how much more a night there brings than the first. Goods that would else become
 * worthless have a row for each, whose ids follow from the first one's.
 */
const levelSpans = [[1, 1], [30, 4], [65, 15], [95, 80], [120, 300], [136, 2000], [150, 5000]];
const spanIds = id => levelSpans.map((_, i) => i > 0 ? id * 10 + i : id);

/** Events that come again are listed up to this year. */
const lastYear = 2099;

/** Midnight of a day, in a month counted from January 2026. */
const dateIn = (month, day) => new Date(Date.UTC(2026, month - 1, day)).toISOString().slice(0, 10) + ' 00:00';

/**
 * The dates of an event that runs whenever the game is played, from a Monday on. A machine whose clock has lost its date begins in 1970.
 * Recipes don't ask the clock: a build must not age.
 */
const always = { startDate: '1969-12-29 00:00', endDate: `${lastYear}-01-01 00:00` };

// ---- The world

/** Places in the order in which the player sees them: name, background, and who lives there as figure:skin. */
const regions = [
  { name: 'Dusk Meadow', place: 'dusk-meadow', folk: ['Slime', 'Mushroom', 'Bat'], boss: 'Treant' },
  { name: 'Deep Forest', place: 'deep-forest', folk: ['Goblin', 'Plant', 'Wolf'], boss: 'Toad' },
  { name: 'Crystal Cave', place: 'crystal-cave', folk: ['Beetle', 'Golem:crystal', 'Jelly'], boss: 'Spider' },
  { name: 'Snowy Pass', place: 'snowy-pass', folk: ['Penguin', 'Mammoth', 'Snowman'], boss: 'Yeti' },
  { name: 'Volcano Rim', place: 'volcano-rim', folk: ['Cinder', 'Crab', 'Imp'], boss: 'Dragon' },
  { name: 'Castle Hall', place: 'castle-hall', folk: ['Ghost', 'Armour', 'Book'], boss: 'Trunk' },
  { name: 'Meadow After Dark', place: 'night-meadow', folk: ['Pumpkin', 'Snail', 'Sheep'], boss: 'Moth' },
  { name: 'Forest, Upside Down', place: 'autumn-forest', folk: ['Acorn', 'Owl', 'Turnip'], boss: 'Mole' },
];

/** Six depths to a region. */
const regionAt = depth => Math.min(Math.floor((depth - 1) / 6), regions.length - 1);

/** The boss of a depth. The first king sends a relative ahead. */
const bossLook = depth => depth <= 3 ? 'Stump' : regions[regionAt(depth)].boss;

/** A monster's place in this list decides its actor and its element. */
const monsterNames = {
  'Slime': 'Lantern slime', 'Cinder': 'Runaway campfire', 'Pumpkin': 'Pumpkin, up late',
  'Mushroom': 'Grumpy mushroom', 'Acorn': 'Acorn guard', 'Penguin': 'Penguin in a hurry',
  'Bat': 'Dusk bat', 'Beetle': 'Gem beetle', 'Book': 'Overdue book',
  'Goblin': 'Goblin', 'Imp': 'Marshmallow imp', 'Snowman': 'Sneezing snowman',
  'Plant': 'Biting daisy', 'Snail': 'Snail with the lights on', 'Turnip': 'Turnip with opinions',
  'Wolf': 'Grey wolf', 'Mammoth': 'Pocket mammoth', 'Sheep': 'Uncounted sheep',
  'Armour': 'Nobody in armour', 'Golem:crystal': 'Crystal golem', 'Crab': 'Chimney crab',
  'Jelly': 'Cave jelly', 'Ghost': 'Shy ghost', 'Owl': 'Owl, wrong way up',
  'Treant': 'King Bark', 'Mole': 'His Lowness', 'Yeti': 'Big Mitten',
  'Dragon': 'Old Brimoth', 'Trunk': 'The Guest Who Stayed', 'Spider': 'Nanny Glitter',
  'Toad': 'Old Grumblecap', 'Moth': 'Madame Flicker',
  'Treant:ember': 'King Bark, in autumn', 'Dragon:frost': 'Cousin Brimoth', 'Dragon:moss': 'Young Brimoth', 'Stump': 'The Old Stump',
};

/** All figures that fight as monsters, in the order of their actors. */
const folk = Object.keys(monsterNames);
const split = look => look.includes(':') ? look.split(':') : [look, 'normal'];
const isOneOf = (...figures) => look => figures.includes(split(look)[0]);
const isBoss = isOneOf('Stump', 'Treant', 'Toad', 'Spider', 'Yeti', 'Dragon', 'Trunk', 'Moth', 'Mole');
const flies = isOneOf('Bat', 'Beetle', 'Book', 'Jelly', 'Ghost', 'Owl');

/** The monsters that strike from afar, and the effect that each throws. */
const missiles = { Plant: 24, Turnip: 24, Jelly: 26, Snail: 26, Ghost: 27, Owl: 28 };
const shoots = isOneOf(...Object.keys(missiles));
const monsterActor = look => 101 + folk.indexOf(look);

/** Monster number 0 to 2 of a depth, and the boss of that depth. */
const monster = (depth, number) => 10000 + (depth * 10) + number;
const boss = depth => 20000 + depth;

/** The boss of the last stage, who stands longer than the time that other worlds leave for a duel. */
const lastBoss = 20100;

/** The depth of a march of the marching season. */
const marchDepth = number => Math.round(10.4 + 3.6 * number);

/** The depths of the festival meadow's stages, and their monsters, who carry festival coins. */
const festivalDepths = [3, 11, 19, 27, 35, 43];
const festivalMonster = (depth, number) => 30000 + (depth * 10) + number;
const festivalGroup = depth => 6000 + depth;

/** The two who only take hits and never fall: their rows at a depth, and their actors. */
const dummy = depth => 22000 + depth;
const guildBoss = depth => 23000 + depth;
const dummyActor = 295;
const guildBossActor = 296;

/** The depths of the training post's floors and of the guild boss's levels. */
const dummyDepths = range(1, 8).map(n => 6 * n);
const guildBossDepths = range(1, 20).map(n => Math.round(2.4 * n - 1.4));

/** The world boss: the number of his row and of his actor. */
const worldBoss = 299;

/** The depths of the stages of an element's trial. That of wind begins where the road ends, and lasts a month. */
const trialDepths = element => element < 4 ? [12, 20, 28, 36, 44] : [48, 50, 52, 54, 55];

/** The keeper of a trial at a depth. */
const trialKeeper = (element, depth) => 21000 + (element * 100) + depth;

/** The seal that a stage of a trial gives. */
const trialSeal = (element, number) => 2300 + ((element - 1) * 5) + number;

/** The scarecrow, plain and masked: the numbers of his rows and of his actors. */
const strawman = 298;
const maskedStrawman = 297;

/** The four areas of the guild league: where each is fought, and the boss who holds it, whose row and actor have its world's number. */
const leagueAreas = [
  { id: 1, world: 401, name: 'North Gate', place: 'snowy-pass', look: 'Moth:frost', boss: 'The Night Porter', trick: 135 },
  { id: 2, world: 402, name: 'Market', place: 'dusk-meadow', look: 'Treant:ember', boss: 'Old Haggle', trick: 133 },
  { id: 3, world: 403, name: 'Bakery', place: 'ember-cave', look: 'Toad:ember', boss: 'Sourdough', trick: 131 },
  { id: 4, world: 404, name: 'Bell Tower', place: 'castle-hall', look: 'Moth:ember', boss: 'Lady Ding-Dong', trick: 134 },
];

/** One of the marks that guilds choose from. */
const guildMark = number => picture('GuildMarkImg/', 'GuildMark', `${1 + number % 24}`.padStart(3, '0'));

/** What a hero who is owned already leaves instead. */
const keepsake = heroId => 200000 + heroId;

/** The six heroes. Who reaches far or stands long strikes slowly, so that combat power is alike; what each is best at lies in the blows. */
const heroes = [
  { id: 1, name: 'Wick', figure: 'Swordsman', element: 1, nation: 1, reach: 100, speed: 1, blow: 'slash',
    story: 'Left home with a sword and half a sandwich. Still has the sword.' },
  { id: 2, name: 'Fern', figure: 'Archer', element: 4, nation: 2, reach: 190, speed: 0.58, blow: 'arrow',
    story: 'Never misses. Says sorry every time.' },
  { id: 3, name: 'Mabel', figure: 'Mage', element: 2, nation: 3, reach: 180, speed: 0.6, blow: 'spark',
    story: 'Her hat knows more spells than she does, and won\'t share.' },
  { id: 4, name: 'Saffi', figure: 'Healer', element: 1, nation: 3, reach: 170, speed: 0.62, blow: 'light',
    story: 'Carries a lantern for people who are lost. Mostly Wick.' },
  { id: 5, name: 'Moth', figure: 'Rogue', element: 3, nation: 2, reach: 95, speed: 1.1, blow: 'slash',
    story: 'Is drawn to light. And to anything else that shines.' },
  { id: 6, name: 'Sir Bramble', figure: 'Knight', element: 4, nation: 1, reach: 110, speed: 0.8, blow: 'thump',
    story: 'The shield protects the moustache. The moustache protects the realm.' },
];

/** The item that names a keep mark, shows it and pays for it. */
const markItem = mark => 220 + mark;

/** The marks of a depth's three monsters. The first three are found from the start, and one more in each further region. */
const marksFoundAt = depth => {
  const newest = Math.min(8, regionAt(depth) + 3);
  return range(0, 2).map(n => newest - (3 * (depth - 1) + n) % newest);
};

/** Companions; each has a figure of its name. */
const pets = [
  { id: 1, name: 'Wobble', element: 2, story: 'Has no feet and still comes along.' },
  { id: 2, name: 'Button', element: 4, story: 'Small, round, and easily lost behind sofas.' },
  { id: 3, name: 'Flap', element: 3, story: 'Sleeps upside down. Snores upside down, too.' },
  { id: 4, name: 'Biscuit', element: 4, story: 'Says he is a fox. We say nothing.' },
  { id: 5, name: 'Boo', element: 2, story: 'Afraid of the dark. Brings his own light.' },
  { id: 6, name: 'Pebble', element: 1, story: 'Will be a mountain one day. No hurry.' },
];

/**
 * Korean profanity, for names and the chat. Its words stand inside others, so each pattern leaves out the harmless ones: the weather
 * report, the disease report, the first station of a line. Digits and signs in between don't hide it.
 */
const koreanProfanity = [
  '(?<![가글날말맘맵불솜저])씨_[발팔빨]', '(?<![가-힣])시_발(?![점역지차택])', '시_발[것년놈럼롬]', '시_발새끼', '개_새_끼',
  '병_신(?![고년문청체])', '(?<![가-힣])지_랄', '지_랄(?!까)', '좆', '좇[같까]', '(?<![가-힣])존_나', '씹_[년놈새창할]', '썅', '쌍_[년놈]', '창_녀(?!석)', '화냥년',
  '미친_[년놈]', '느금마', '니_애미', '짱깨', '쪽바리', '깜둥이',
].map(word => word.replaceAll('_', '[^\\s\\p{L}]*'));
