// What is seen of a skill. Projectiles fly for a while, the rest ends by itself.
const effect = (id, prefab, cells) => row({ id, folder: 'FxData/Skill/', prefab: `Fx_${prefab}`, shaking: 0, screenShaking: 0, destroyTime: 3, scale: 1, ...cells });

effect(1, 'Hit', { shaking: 0.1 });
effect(2, 'HitSmall');
effect(3, 'HitHeavy', { shaking: 0.15, screenShaking: 0.1 });
effect(4, 'HitFire', { shaking: 0.1, color: '255,180,150' });
effect(5, 'HitIce', { color: '170,215,255' });
effect(6, 'HitLightning', { shaking: 0.15, color: '220,200,255' });
effect(7, 'HitWind', { color: '190,255,220' });
effect(8, 'Heal', { noRotation: 1 });
effect(9, 'Mana', { noRotation: 1 });

const fly = (id, prefab, arrowSpeed, arrowHeight = 0) => effect(id, prefab, { location: 1, scale: 0, arrowSpeed, arrowHeight });
fly(21, 'Arrow', 1100, 20);
fly(22, 'Spark', 800);
fly(23, 'Lantern', 650, 60);
fly(24, 'Seed', 500, 80);
fly(25, 'Ember', 900, 40);

effect(31, 'CastFire', { noRotation: 1 });
effect(32, 'CastIce', { noRotation: 1 });
effect(33, 'CastLightning', { noRotation: 1 });
effect(34, 'CastWind', { noRotation: 1 });
effect(35, 'CastLight', { noRotation: 1 });
effect(36, 'CastSong', { noRotation: 1 });
effect(37, 'Circle', { position: 1, noRotation: 1 });
effect(38, 'Gloom', { noRotation: 1 });

// The battle knows these by number
const lasting = { noRotation: 1 };
effect(501, 'Stun', lasting);
effect(502, 'Freeze', lasting);
effect(1018, 'Burn', lasting);
effect(1019, 'Poison', lasting);
effect(1054, 'Shield', lasting);
effect(1055, 'ShieldCount', lasting);
effect(2001, 'Thorns', lasting);
effect(2002, 'HitThorns');
effect(2003, 'Guard', lasting);
effect(2004, 'Guard', lasting);
effect(2005, 'CoolDown', lasting);
