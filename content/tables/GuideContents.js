// Small detours. Each opens when the guide has passed the stage named; behind its reward: the buttons that the pointer leads through.
let order = 0;
const detour = (type, stage, name, [rewardType, rewardValue], ...path) => row({
  id: ++order, name: text(name), openCondition: guideTo(stage), type, order, rewardType, rewardValue, ...guideSteps(path),
});
const guild = door => [...joinGuild, `Prefab_Popup_Guild/LeftInfo/Doors/${door}`];
const gems = [Item.gems, 50];

detour(11, 4, 'Check your traits', gems, ...through('Character', 'Filter/Characteristic'));
detour(2, 6, 'Check your passive skills', [Item.trainingTicket, 1], ...through('Skill', 'Filter/Passive'));
detour(1, 6, 'Fight at the Old Training Post', gems, ...intoDungeon(3, 'StartBtn_NolimitItem'), startFight);
detour(6, 9, 'Visit your pets', [Item.petTicket, 1], ...through('Collection', 'Filter/Pet'));
detour(7, 9, 'Summon a pet', gems, ...summonAt(6));
detour(8, 9, 'Equip a pet', gems, ...through('Collection', 'Filter/Pet', 'PetRoot/PetEquipt/PetPosition/1',
  `PetRoot/${listRow('[!NotHave]')}/Card/Prefab_PetCard`));
detour(5, 14, 'Check your patterns', gems, ...through('Equipment', 'Filter/Pattern'));
detour(3, 14, 'Fight in Marching Season', [Item.patternTicket, 1], ...intoDungeon(2, 'StartBtn_NoNeedItem'), startFight);
detour(4, 14, 'Sweep Marching Season', gems,
  ...intoDungeon(2, 'RewardBtn'), 'Prefab_Popup_StageMultiRewardSelect/RewardGetBtn');
detour(10, 17, 'Visit the guild\'s zodiac', gems, ...guild('ZodiacBtn'));
detour(9, 20, 'Fight in the guild league', gems, ...guild('GuildBattleBtn'), 'Prefab_Popup_GuildBattleField/AniRoot/BossPosition/1',
  'Prefab_Popup_GuildBattleStart/StartButton/On', startFight);

// Ten keepsakes of Fern are a second hero for sure, and with her comes the first choice. She stands next to whoever fights. Who has met
// somebody else before may not have called her: only who is there has a level.
const toHeroes = through('Character', 'SubFunction/Banner/Heroes');
const toHero = card => [...toHeroes, `Prefab_Popup_Heroes/Roster/Character/ScrollView/Grid/${card}`];
const explained = (tip, [first, ...rest], ...more) => [`${first}#${tip}`, ...rest, ...more];
detour(12, 3, 'Look at your heroes', [keepsake(2), 10], ...explained(823070, toHeroes));
detour(13, 3, 'Call Fern', gems, ...explained(823071, toHero(2), 'Prefab_Popup_Heroes/Choice/Meet'));
detour(14, 3, 'Fight with another hero', gems, ...explained(823072, toHero('[Lv]'), 'Prefab_Popup_Heroes/Choice/Fight'));
