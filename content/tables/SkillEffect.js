// What is seen and heard of a skill. Its template ends by itself; what lasts on a unit is taken away by the battle.
const sounds = {
  Bump: 'Bump', Hit: 'Hit', HitSmall: 'Hit', HitHeavy: 'HitHeavy', HitFire: 'Fire', HitIce: 'Ice', HitLightning: 'Lightning', HitWind: 'Slash',
  Heal: 'Heal', Mana: 'Magic', Arrow: 'Arrow', Seed: 'Arrow', Spark: 'Magic', Lantern: 'Slash', Ember: 'Fire', CastSong: 'LevelUp',
  CastLight: 'Heal', Circle: 'Summon', Freeze: 'Ice', Burn: 'Fire', Poison: 'Poison', Shield: 'Shield', ShieldCount: 'Shield',
  HitThorns: 'Slash', Guard: 'Shield',
};
const sound = prefab => sounds[prefab] ? { soundFolder: 'Sound/SE/', soundName: `SE_${sounds[prefab]}` } : {};
const effect = (id, prefab, cells) => row({
  id, folder: 'FxData/Skill/', prefab: `Skill_${prefab}`, shaking: 0, screenShaking: 0, destroyTime: 0, scale: 1,
  ...sound(prefab), ...cells,
});
// Around the feet instead of the middle
const ground = { position: 1, noRotation: 1 };

const flash = '255,140,130';
effect(1, 'Hit', { shaking: 0.1, color: flash });
effect(2, 'HitSmall', { shaking: 0.06, color: flash });
effect(3, 'HitHeavy', { shaking: 0.15, screenShaking: 0.1, color: flash });
effect(4, 'HitFire', { shaking: 0.1, color: '255,180,150' });
effect(5, 'HitIce', { ...ground, color: '170,215,255' });
effect(6, 'HitLightning', { ...ground, shaking: 0.15, color: '220,200,255' });
effect(7, 'HitWind', { color: '190,255,220' });
effect(8, 'Heal', ground);
effect(9, 'Mana', ground);
// A crowd lands a dozen of these a second: small and quiet, so that the hero's own blows are seen and heard.
effect(10, 'Bump', { color: '255,205,195' });

// Projectiles: with a time to live they would not fly but strike at once.
const fly = (id, prefab, arrowSpeed, arrowHeight = 0) => effect(id, prefab, { location: 1, scale: 0, arrowSpeed, arrowHeight });
fly(21, 'Arrow', 1100, 20);
fly(22, 'Spark', 800);
fly(23, 'Lantern', 650, 60);
fly(24, 'Seed', 500, 80);
fly(25, 'Ember', 900, 40);

effect(31, 'CastFire', ground);
effect(32, 'CastIce', ground);
effect(33, 'CastLightning', ground);
effect(34, 'CastWind', ground);
effect(35, 'CastLight', ground);
effect(36, 'CastSong', ground);
effect(37, 'Circle', ground);
effect(38, 'Gloom', { noRotation: 1 });

// The battle knows these by number
const around = { noRotation: 1 };
effect(501, 'Stun', around);
effect(502, 'Freeze', around);
effect(1018, 'Burn', ground);
effect(1019, 'Poison', ground);
effect(1054, 'Shield', around);
effect(1055, 'ShieldCount', around);
effect(2001, 'Thorns', around);
effect(2002, 'HitThorns');
effect(2003, 'Guard', around);
effect(2004, 'Guard', around);
effect(2005, 'CoolDown', ground);
