// One thing after another, and each new place when it opens. A reward is what the next goal needs, so that the pointer knows what the
// player owns. Behind the reward: the buttons that it leads through.
let order = 0;
const guide = (criteriaType, criteriaCondition, criteriaValue, [item, count], ...path) => row({
  id: ++order, order, criteriaType, criteriaCondition, criteriaValue, ...reward(item, count), ...guideSteps(path),
});
const gold = depth => [1, Number((300 * worth(depth)).toPrecision(2))];
const gems = count => [2, count];

// The hero stays where he is too weak to go on: then the map leads further.
const onward = number => through('World', ...(number === 1 ? ['Root/Normal/MapSelect/Right'] : []),
  `Root/Normal/${listRow(number)}/Button`, 'Root/Normal/Buttons');
const clear = (stage, pay) => guide(12, stage, 1, pay, ...(stage > 1 ? onward((stage - 1) % 6 + 1) : []));
const train = (stat, level, pay) =>
  guide(24, stat, level, pay, ...through('Character', `StatRoot/ScrollView/Grid/${stat}/State/Normal/Use/On`));
// The price of the five levels of a training up to that one
const fee = level => [1, Number(sum(level - 4, level, n => +table('UpgradeLevel')[n - 1].needItemValue).toPrecision(2))];
// The stages ask for combat power, and defence adds next to none.
const trainBoth = (level, pay) => [fee(level), pay].forEach((next, i) => train(i + 1, level, next));
const levelUp = (level, pay) => guide(1, 0, level, pay, 'TopUI/BattleInfo/LV/LevelUp');
const slots = ['Weapon', 'Armor', 'Accessory', 'Charm'];
// Four pieces make a grade, and the pointer leads to the first of them. Who has levelled a better one is through at once.
const place = grade => 4 * grade - 3;
const piece = (slot, grade) => [1000 + 100 * slot + place(grade), 1];
const onPiece = (slot, grade, ...buttons) => through('Equipment', `Filter/${slots[slot - 1]}`, `EquipmentRoot/Shelf/${listRow(place(grade))}`,
  ...buttons.map(button => `EquipmentRoot/Shelf/EquipmentDetailInfo/Detail/Buttons/${button}`));
const wear = (slot, pay) => guide(40, slot, 1, pay, ...onPiece(slot, 1, 'EquipBtn'));
const polish = (slot, grade, level, pay) => guide(32 + 2 * slot, grade, level, pay, ...onPiece(slot, grade, 'LvUpBtn'));
const changeTo = (slot, grade, pay) => guide(32 + 2 * slot, grade, 2, pay, ...onPiece(slot, grade, 'LvUpBtn', 'EquipBtn'));
const summon = (chain, card, pay) => guide(18, chain, 1, pay, ...summonAt(card));
const skill = (number, button) =>
  [...through('Skill', `ActiveRoot/${listRow(number)}`), `Prefab_Popup_Skill_ActiveDetailInfo/${button}`];
const firstPattern = button =>
  [...through('Equipment', 'Filter/Pattern', `PartternRoot/Patterns/${listRow(1)}`), `Prefab_Popup_Equipment_PatternDetailInfo/${button}`];
const firstFight = (tab, screen) =>
  [...through('World', `Filter/${tab}`, `Root/${tab}/${listRow(1)}/Bg`), `Prefab_Popup_World${screen}Select/Buttons/StartBtn`];
const town = 'GlobalMenu/BottomBtn/Grid/TownBtn';

// ---- The first hour
train(1, 5, [1, 2500]);
guide(59, 0, 1, piece(1, 2), 'TopUI/BattleInfo/Skill/Auto');
changeTo(1, 2, [1, 500]);
clear(1, [5002, 1]);
guide(51, 0, 2, [21, 30], ...skill(2, 'NeedItem/GetBtn'));
guide(58, 0, 2, [141, 5], ...through('Skill', 'ActiveRoot/SkillEquipt/Places/2', `ActiveRoot/${listRow(2)}`));
summon(1, 'weapon', [1201, 1]);
wear(2, [21, 30]);
guide(57, 1001, 3, [145, 3], ...skill(1, 'HaveDescription/Buttons/LvUpBtn'));
summon(5, 'skill', gold(2));
train(2, 10, gold(1));
train(1, 12, gold(1));
guide(4, 2, 30, gold(1), 'TopUI/TopMenu/Achievment', 'Prefab_Popup_Achievement/AllGet');
levelUp(3, gold(1));
clear(3, gems(100));
guide(89, 0, 1, [142, 5], 'GlobalMenu/AdsBuff/AdsBuffBtn');
polish(1, 2, 5, gold(2));
clear(4, [36, 50]);
guide(72, 0, 1, [24, 30], ...through('Collection', `LegendRoot/${listRow(1)}/Plaque`),
  'Prefab_Popup_Collection_LegendDetailInfo/NeedItemRoot/GetBtn');
levelUp(10, piece(2, 2));
changeTo(2, 2, fee(15));
trainBoth(15, gold(2));
clear(5, [122, 1]);
guide(13, 131, 1, [146, 3], ...intoDungeon(1, 'StartBtn_NoNeedItem'));
guide(43, 6, 1, gold(4), ...through('Collection', 'Filter/Artifact', 'ArtifactRoot/GachaRoot/ButtonGrid/Buy1Button'));
polish(2, 2, 5, gold(2));
train(3, 12, fee(20));
trainBoth(20, gold(3));
clear(6, [26, 50]);
guide(61, 11, 1, [31, 10], ...through('Collection', 'Filter/Relic', `RelicRoot/Shelves/${listRow(1)}/ViewBtn`,
  `RelicRoot/RelicDetailInfo/${listRow(1)}/Buttons`));
guide(86, 0, 1, [145, 5], ...through('Character', 'Filter/Promotion', 'PromotionRoot/Buttons/StartBtn'));
levelUp(15, piece(1, 3));
changeTo(1, 3, gold(4));
clear(7, [1301, 1]);
wear(3, [143, 5]);
guide(12, 20101, 1, [markItem(1), 20], ...firstFight('Tower', 'Tower'));
guide(79, 0, 1, gold(6), ...through('Collection', 'Filter/KeepMark', 'KeepMarkRoot/LevelUpAll'));
levelUp(20, fee(25));
trainBoth(25, gold(6));
clear(8, [55, 100]);
guide(28, 0, 1, [55, 200], town);
guide(12, 3101, 1, gold(7), ...firstFight('Boss', 'Boss'));
levelUp(24, piece(2, 3));
changeTo(2, 3, fee(30));
trainBoth(30, gold(6));
clear(9, [211, 20]);
guide(118, 0, 1, gems(100), ...through('Collection', 'Filter/Pet', 'PetRoot/LevelUpAll'));
levelUp(28, fee(35));
trainBoth(35, fee(40));
train(1, 40, fee(45));
train(1, 45, fee(50));
train(1, 50, gold(6));
clear(10, gold(9));
train(3, 20, gems(50));
clear(11, [1401, 1]);
wear(4, [144, 3]);
levelUp(35, gold(9));
clear(12, [23, 10]);
guide(90, 0, 1, [23, 10], ...through('Skill', 'Filter/Mastery'));
levelUp(38, gold(10));
clear(13, gold(11));
guide(15, 0, 1, gems(100), ...guildMenu, 'Prefab_Popup_GuildList/RightInfo/Guilds/ScrollView/Grid/1/JoinBtn');
clear(14, [124, 1]);
guide(111, 0, 1, gold(12), ...firstPattern('EquipBtn'));
levelUp(42, gold(12));
clear(15, [147, 5]);
guide(93, 0, 1, gems(100), ...through('Collection', 'Filter/SoulStone', 'SoulStoneRoot/GachaRoot/ButtonGrid/Buy1Button'));
clear(16, [1501, 1]);
guide(101, 0, 1, [142, 10], ...through('Character', 'Filter/Altar', 'AltarRoot/AltarBtn'),
  'Prefab_Popup_Character_AltarLvUp/Choice/CheckAll', 'Prefab_Popup_Character_AltarLvUp/Choice/LvUpBtn');
train(3, 30, gold(14));
clear(17, [31, 20]);
clear(18, [131, 1]);
guide(91, 0, 1, gems(300), ...through('World', 'Filter/WorldBoss', 'Root/WorldBoss/Buttons/StartBtn_NoNeedItem'));

// ---- The days after: the rest of the first road, with some training for each boss
for (const stage of range(19, 30)) {
  if (stage % 3 === 0) {
    train(1 + stage / 3 % 3, 2 * stage, gold(stage - 3));
  }
  clear(stage, stage % 3 === 0 ? gems(100) : [141 + stage % 3, 3]);
}

// Wins on the later roads are not counted again, so one that came before its goal would stop the guide: team levels stand for them.
for (const level of range(23, 31).map(n => 5 * n)) {
  levelUp(level, level % 10 === 0 ? [3, 50] : [141 + level % 3, 10]);
}
