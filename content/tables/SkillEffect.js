// What is seen and heard of a skill. Its template ends by itself; what lasts on a unit is taken away by the battle.
const sounds = {
  Hit: 'Hit', HitSmall: 'Tap', HitHeavy: 'HitHeavy', HitFire: 'Fire', HitIce: 'Ice', HitLightning: 'Lightning', HitWind: 'Slash',
  HitCut: 'Slash', HitCross: 'Slash', HitThump: 'Thump', HitPierce: 'Pierce', HitFrost: 'Frost', HitLight: 'Light', Bump: 'Bump',
  HitClaws: 'Claws', HitBite: 'Bite', HitSplat: 'Splat', HitFirework: 'Fire', HitShards: 'Ice', HitScorch: 'Fire', HitThorns: 'Slash',
  HitRake: 'HitHeavy',
  Heal: 'Heal', Mana: 'Magic', Arrow: 'Arrow', Spark: 'Spark', Lantern: 'Lantern', Ember: 'Fire',
  LanternSlash: 'Sweep', SparkShower: 'Magic', FrostNap: 'Magic', CastLightning: 'Magic', CastWind: 'Slash', BerryToss: 'Lantern',
  Wings: 'Magic', Crater: 'HitHeavy', WarmSoup: 'Heal', MarchingSong: 'Song', TwoOfMe: 'Double',
  ColdShoulder: 'Sweep', Whirlwind: 'Slash', SourBerries: 'Poison', BorrowedDoor: 'Door', Riposte: 'Shield',
  Roar: 'Roar', Brambles: 'Slash', DigIn: 'HitHeavy', MudWave: 'Poison', ThickHide: 'Shield', Eruption: 'Fire', Ward: 'Magic',
  Bubble: 'Bubble', Wisp: 'Wisp', Quill: 'Quill',
  Freeze: 'Ice', Burn: 'Fire', Poison: 'Poison', Shield: 'Shield', ShieldCount: 'Shield', Guard: 'Shield',
};
const sound = prefab => sounds[prefab] ? { soundFolder: 'Sound/SE/', soundName: `SE_${sounds[prefab]}` } : {};
const effect = (id, prefab, cells) => row({
  id, folder: 'FxData/Skill/', prefab: `Skill_${prefab}`, shaking: 0, screenShaking: 0, destroyTime: 0, scale: 1,
  ...sound(prefab), ...cells,
});
// Around the feet instead of the middle
const ground = { position: 1, noRotation: 1 };

// Left on the field, in front of all units: where the unit stood, or from there to the side it looks to
const spot = { ...ground, location: 1 };
const ahead = { position: 1, location: 5 };
// Upright, from whichever side the blow came
const upright = { noRotation: 1 };
const flash = '255,225,215';

effect(1, 'Hit', { shaking: 0.1, color: flash });
effect(3, 'HitHeavy', { ...upright, shaking: 0.15, screenShaking: 0.1, color: flash });
effect(4, 'HitFire', { ...upright, shaking: 0.1, color: '255,180,150' });
effect(5, 'HitIce', { ...ground, color: '170,215,255' });
effect(6, 'HitLightning', { shaking: 0.15, color: '220,200,255' });
effect(7, 'HitWind', { color: '190,255,220' });
effect(8, 'Heal', ground);
effect(9, 'Mana', ground);
['Cut', 'Cross', 'Thump', 'Pierce', 'Frost', 'Light'].forEach((blow, i) => effect(11 + i, `Hit${blow}`, { ...upright, shaking: 0.1, color: flash }));
effect(41, 'HitFirework', { ...upright, color: '255,220,150' });
effect(42, 'HitShards', { ...upright, shaking: 0.15, color: '170,215,255' });
effect(43, 'HitScorch', { ...ground, color: '255,180,150' });
effect(20, 'HitRake', { ...upright, shaking: 0.15, screenShaking: 0.1, color: flash });
// A crowd lands a dozen of these a second: small, quiet and at the feet, so that the hero and his own blows are seen and heard.
const nudge = upright;
effect(2, 'HitSmall', nudge);
effect(10, 'Bump', nudge);
effect(17, 'HitClaws', nudge);
effect(18, 'HitBite', nudge);
effect(19, 'HitSplat', nudge);

// Projectiles: with a time to live they would not fly but strike at once.
const fly = (id, prefab, arrowSpeed, arrowHeight = 0) => effect(id, prefab, { location: 1, scale: 0, arrowSpeed, arrowHeight });
fly(21, 'Arrow', 1100, 20);
fly(22, 'Spark', 800);
fly(23, 'Lantern', 650, 60);
fly(24, 'Seed', 500, 80);
fly(25, 'Ember', 900, 40);
fly(26, 'Bubble', 500, 80);
fly(27, 'Wisp', 500, 80);
fly(28, 'Quill', 500, 80);

// What a weapon core adds to a blow
effect(31, 'EmberWave', ahead);
effect(32, 'FrostWave', ahead);

// What lasts as long as a buff
effect(34, 'Hardened', ground);
effect(35, 'Regain', ground);
effect(36, 'Song', ground);
effect(37, 'Circle', { ...ground, scale: 0 });
effect(38, 'Gloom', upright);

// Heroes' skills. Each begins with the cast and strikes 0.35 s later, when the damage lands.
effect(51, 'LanternSlash', ahead);
effect(52, 'SparkShower', ahead);
effect(53, 'FrostNap', ahead);
effect(54, 'ColdShoulder', ahead);
effect(55, 'CastLightning', ground);
effect(56, 'ThunderClap', spot);
effect(57, 'CastWind', ground);
effect(58, 'Whirlwind', spot);
effect(59, 'BerryToss', ground);
effect(60, 'SourBerries', ground);
effect(61, 'Wings', ground);
effect(62, 'Crater', { ...spot, screenShaking: 0.25 });
effect(63, 'WarmSoup', ground);
effect(64, 'BorrowedDoor', ground);
effect(65, 'MarchingSong', ahead);
effect(66, 'TwoOfMe', ahead);

effect(67, 'PetTrick', ground);

// Bosses' tricks
effect(71, 'Roar', { ...ahead, screenShakingAni: 'Roar' });
['Brambles', 'DigIn', 'MudWave', 'Riposte', 'ThickHide', 'Eruption', 'Ward'].forEach((prefab, i) => effect(72 + i, prefab, ahead));

// Red on the ground says "leave": it hurts who stands there when it is full. The rings are as wide as the reach of their auras, and half
// a hero wider.
['Scorch', 'RoarRing', 'ThornRing', 'StampRing'].forEach((prefab, i) => effect(81 + i, prefab, { ...ground, scale: 0 }));

// The battle knows these by number
effect(501, 'Stun', upright);
effect(502, 'Freeze', upright);
effect(1018, 'Burn', ground);
effect(1019, 'Poison', ground);
effect(1054, 'Shield', upright);
effect(1055, 'ShieldCount', upright);
effect(2001, 'Thorns', upright);
effect(2002, 'HitThorns');
effect(2003, 'Guard', upright);
effect(2004, 'Grudge', upright);
effect(2005, 'CoolDown', ground);
