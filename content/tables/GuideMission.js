// One thing after another, and each new place when it opens. Behind the reward: the buttons that the pointer leads through.
let order = 0;
const guide = (criteriaType, criteriaCondition, criteriaValue, [item, count], ...path) => row({
  id: ++order, order, criteriaType, criteriaCondition, criteriaValue, ...reward(item, count), ...guideSteps(path),
});
const clear = (stage, pay) => guide(12, stage, 1, pay);

guide(24, 1, 5, [1, 2500], ...through('Character', 'StatRoot/ScrollView/Grid/1/State/Normal/Use/On'));
guide(59, 0, 3, [1, 500], 'TopUI/BattleInfo/Skill/Auto');
clear(1, [141, 5]);
guide(17, 0, 1, [1, 500], ...through('Shop', 'GachaRoot/ScrollView/Grid/weapon/ButtonGrid/Buy1Button'));
guide(40, 1, 1, [145, 5], menu('Equipment'));
guide(51, 0, 2, [1, 500], ...through('Shop', 'GachaRoot/ScrollView/Grid/skill/ButtonGrid/Buy1Button'));
guide(58, 0, 2, [21, 50], ...through('Skill', 'ActiveRoot/SkillEquipt/Places/2'));
clear(3, [2, 100]);
guide(89, 0, 1, [142, 5], 'GlobalMenu/AdsBuff/AdsBuffBtn');
clear(4, [24, 50]);
guide(72, 0, 1, [36, 20], ...through('Collection', 'LegendRoot/List/ScrollView/Grid/1/Plaque'),
  'Prefab_Popup_Collection_LegendDetailInfo/NeedItemRoot/GetBtn');
clear(5, [122, 1]);
guide(43, 6, 1, [146, 5], ...intoDungeon(1, 'StartBtn_NoNeedItem'));
clear(6, [31, 10]);
guide(86, 0, 1, [145, 10], ...through('Character', 'Filter/Promotion', 'PromotionRoot/Buttons/StartBtn'));
clear(7, [143, 5]);
guide(40, 3, 1, [1, 5000], ...through('Equipment', 'Filter/Accessory'));
clear(8, [55, 100]);
guide(28, 0, 1, [55, 200], 'GlobalMenu/BottomBtn/Grid/TownBtn');
clear(9, [148, 5]);
guide(118, 0, 1, [2, 100], ...through('Collection', 'Filter/Pet', 'PetRoot/LevelUpAll'));
clear(11, [144, 5]);
guide(40, 4, 1, [2, 100], ...through('Equipment', 'Filter/Charm'));
clear(12, [23, 10]);
guide(90, 0, 1, [23, 10], ...through('Skill', 'Filter/Mastery'));
clear(14, [124, 1]);
guide(111, 0, 1, [2, 100], ...through('Equipment', 'Filter/Pattern', 'PartternRoot/PatternEquipt/PatternCardPosition/1/Empty'));
clear(15, [147, 5]);
guide(93, 0, 1, [2, 100], ...through('Collection', 'Filter/SoulStone', 'SoulStoneRoot/GachaRoot/ButtonGrid/Buy1Button'));
clear(16, [31, 20]);
guide(101, 0, 1, [142, 10], ...through('Character', 'Filter/Altar', 'AltarRoot/AltarBtn'));
clear(18, [131, 1]);
guide(91, 0, 1, [2, 500], ...through('World', 'Filter/WorldBoss', 'Root/WorldBoss/Buttons/StartBtn_NoNeedItem/On'));
