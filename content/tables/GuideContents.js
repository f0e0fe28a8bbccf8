// Small detours. Each opens when the guide has passed the stage named; behind its reward: the buttons that the pointer leads through.
let order = 0;
const detour = (type, stage, name, [rewardType, rewardValue], ...path) => row({
  id: ++order, name: text(name), openCondition: guideTo(stage), type, order, rewardType, rewardValue, ...guideSteps(path),
});
const guild = door => [...joinGuild, `Prefab_Popup_Guild/LeftInfo/Doors/${door}`];
const gems = [2, 50];

detour(11, 4, 'Build some character', gems, ...through('Character', 'Filter/Characteristic'));
detour(2, 6, 'Look at your habits', [123, 1], ...through('Skill', 'Filter/Passive'));
detour(1, 6, 'Visit the old training post', gems, ...intoDungeon(3, 'StartBtn_NolimitItem'), startFight);
detour(6, 9, 'Look in on the pets', [148, 1], ...through('Collection', 'Filter/Pet'));
detour(7, 9, 'Summon a pet', gems, ...summonAt(6));
detour(8, 9, 'Take a pet along', gems, ...through('Collection', 'Filter/Pet', 'PetRoot/PetEquipt/PetPosition/1',
  `PetRoot/${listRow('[!NotHave]')}/Card/Prefab_PetCard`));
detour(5, 14, 'Look at the patterns', gems, ...through('Equipment', 'Filter/Pattern'));
detour(3, 14, 'March in the marching season', [124, 1], ...intoDungeon(2, 'StartBtn_NoNeedItem'), startFight);
detour(4, 14, 'Collect what the marchers dropped', gems,
  ...intoDungeon(2, 'RewardBtn'), 'Prefab_Popup_StageMultiRewardSelect/RewardGetBtn');
detour(10, 17, 'Ask the stars', gems, ...guild('ZodiacBtn'));
detour(9, 20, 'Stand up for your guild', gems, ...guild('GuildBattleBtn'), 'Prefab_Popup_GuildBattleField/AniRoot/BossPosition/1',
  'Prefab_Popup_GuildBattleStart/StartButton/On', startFight);
