// Figures: heroes and their other looks, then whoever stands in their way, then pets.
const actor = (id, figure, skin, size, cells) => row({
  id,
  cardAtlasLocate: 'Icon/', cardAtlas: 'Figures', cardSprite: portrait(figure, skin).image,
  miniAtlasLocate: 'Icon/', miniAtlas: 'Figures', miniSprite: `${portrait(figure, skin).image}-head`,
  resourceType: 1, resourceLocate: 'Spine/Character/', resource: figure, scale: size, uiScale: 1,
  tombScale: 1, effectScale: size, attackTimeScale: 1, attack2TimeScale: 1, attack3TimeScale: 1, runTimeScale: 1,
  defaultCastingTime: 0.3, damageEffect: 1, damagePositionX: 0, damagePositionY: 0,
  ...cells,
});

const shots = { arrow: 21, spark: 22, light: 23 };
const moves = ['I smell lunch. Onwards!', 'Nobody here. My feet are bored.', 'That way looks shinier.', 'Shall we?', 'Too quiet.', 'Forward, moustache!'];
const hero = (id, like, figure, skin) => actor(id, figure, skin, 1, {
  boxSizeX: 70, boxSizeY: 160, offsetX: 0, offsetY: 0,
  arrowEffect: shots[like.blow] ?? 0, arrowEffectStartingPositionX: 50, arrowEffectStartingPositionY: 90,
  stageMoveText: text(moves[like.id - 1]),
});
for (const one of heroes) {
  hero(one.id, one, one.figure, 'normal');
}
hero(7, heroes[0], 'Swordsman', 'silver');
hero(8, heroes[1], 'Archer', 'forest');
hero(9, heroes[2], 'Mage', 'ember');

for (const look of folk) {
  const [figure, skin] = split(look);
  const big = isBoss(look);
  actor(monsterActor(look), figure, skin, 1, {
    boxSizeX: big ? 220 : 90, boxSizeY: big ? 320 : 110, offsetX: 0, offsetY: 0,
    arrowEffect: /^(Plant|Ghost)/.test(look) ? 24 : 0, arrowEffectStartingPositionX: 40, arrowEffectStartingPositionY: 60,
  });
}

for (const pet of pets) {
  actor(300 + pet.id, pet.name, 'normal', 0.8, { boxSizeX: 50, boxSizeY: 60, offsetX: 0, offsetY: 0 });
}
