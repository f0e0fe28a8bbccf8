// Small detours. Each opens when the guide has passed the stage named; behind its name: the buttons that the pointer leads through.
let order = 0;
const detour = (type, stage, name, ...path) => row({
  id: ++order, name: text(name), openCondition: guideTo(stage), type, order, rewardType: 2, rewardValue: 50, ...guideSteps(path),
});
const guild = door => ['TopUI/TopMenu/Menu', 'TopUI/MenuList/Grid/Guild', `Prefab_Popup_Guild/LeftInfo/Doors/${door}`];

detour(11, 4, 'Build some character', ...through('Character', 'Filter/Characteristic'));
detour(2, 6, 'Look at your habits', ...through('Skill', 'Filter/Passive'));
detour(1, 6, 'Visit the old training post', ...intoDungeon(3, 'StartBtn_NolimitItem'));
detour(6, 9, 'Look in on the pets', ...through('Collection', 'Filter/Pet'));
detour(7, 9, 'Summon a pet', ...through('Shop', 'GachaRoot/ScrollView/Grid/6/ButtonGrid/Buy1Button'));
detour(8, 9, 'Take a pet along', ...through('Collection', 'Filter/Pet', 'PetRoot/PetEquipt/PetPosition/1'));
detour(5, 14, 'Look at the patterns', ...through('Equipment', 'Filter/Pattern'));
detour(3, 14, 'March in the marching season', ...intoDungeon(2));
detour(4, 14, 'Collect what the marchers dropped', ...intoDungeon(2));
detour(10, 16, 'Ask the stars', ...guild('ZodiacBtn'));
detour(9, 18, 'Stand up for your guild', ...guild('GuildBattleBtn'), 'Prefab_Popup_GuildBattleField/AniRoot/BossPosition/1',
  'Prefab_Popup_GuildBattleStart/StartButton/On');
