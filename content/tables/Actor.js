// The effect of each figure's plain blow
const hits = {
  Swordsman: 11, Rogue: 12, Knight: 13, Archer: 14, Mage: 15, Healer: 16,
  Bat: 17, Crab: 17, Wolf: 18, Book: 18, Slime: 19, Plant: 2, Turnip: 2,
};

// Figures: heroes and their other looks, then whoever stands in their way, then pets.
const actor = (id, figure, skin, size, cells) => row({
  id,
  cardAtlasLocate: 'Icon/', cardAtlas: 'Figures', cardSprite: portrait(figure, skin).image,
  miniAtlasLocate: 'Icon/', miniAtlas: 'Figures', miniSprite: `${portrait(figure, skin).image}-head`,
  resourceType: 1, resourceLocate: 'Spine/Character/', resource: figure, scale: size, uiScale: 1,
  tombScale: size, effectScale: size, attackTimeScale: 1, attack2TimeScale: 1, attack3TimeScale: 1, runTimeScale: 1,
  defaultCastingTime: 0.3, damageEffect: hits[figure] ?? 10, damagePositionX: 0, damagePositionY: 0,
  ...cells,
});

const shots = { arrow: 21, spark: 22, light: 23 };
const moves = ['I smell lunch. Onwards!', 'Nobody here. My feet are bored.', 'That way looks shinier.', 'Shall we?', 'Too quiet.', 'Forward, moustache!'];
// A shot starts from the figure's centre; a negative X is towards the target. The casting time is when the motion strikes or lets go.
const hero = (id, like, figure, skin) => actor(id, figure, skin, 0.75, {
  boxSizeX: 60, boxSizeY: 140, offsetX: 0, offsetY: 0, defaultCastingTime: shots[like.blow] ? 0.48 : 0.3,
  arrowEffect: shots[like.blow] ?? 0, arrowEffectStartingPositionX: -55, arrowEffectStartingPositionY: -5,
  stageMoveText: text(moves[like.id - 1]),
});
for (const one of heroes) {
  hero(one.id, one, one.figure, 'normal');
}
hero(7, heroes[0], 'Swordsman', 'silver');
hero(8, heroes[1], 'Archer', 'forest');
hero(9, heroes[2], 'Mage', 'ember');

// Small enough that a crowd leaves the hero in sight.
const sizes = {
  Slime: 0.66, Cinder: 0.62, Pumpkin: 0.64, Wolf: 0.58, Mammoth: 0.58, Sheep: 0.58, Ghost: 0.6, Jelly: 0.58, Owl: 0.58, Golem: 0.56, Crab: 0.52,
  // The widest bosses must fit between the hero and the edge of the screen.
  Toad: 0.8, Spider: 0.78, Dragon: 0.78, Moth: 0.78,
};
// How near a blow must come to be seen to land: a sword would stop short of the dragon's slim body.
const bossWidths = { Dragon: 150 };
// Slows the motion, so that it strikes when the stamp does.
const stamps = defaultCastingTime => ({ defaultCastingTime, attackTimeScale: defaultCastingTime / stampSeconds });
const isHeavy = isOneOf('Golem', 'Crab', 'Armour');
const foe = (id, look) => {
  const [figure, skin] = split(look);
  const big = isBoss(look);
  actor(id, figure, skin, sizes[figure] ?? (big ? 0.85 : 0.54), {
    boxSizeX: big ? bossWidths[figure] ?? 220 : 70, boxSizeY: big ? 290 : 90, offsetX: 0, offsetY: 0,
    effectScale: big ? 1.3 : 0.62, tombScale: 0.55, ...(big ? stamps(0.5) : { defaultCastingTime: isHeavy(look) ? 0.5 : 0.35 }),
    arrowEffect: missiles[figure] ?? 0, arrowEffectStartingPositionX: -30, arrowEffectStartingPositionY: 15,
  });
};
folk.forEach(look => foe(monsterActor(look), look));
leagueAreas.forEach(area => foe(area.world, area.look));

// A skin that shows no claws of its own: at his size they would come down behind his foes.
actor(worldBoss, 'Dragon', 'enormous', 1.7, {
  boxSizeX: 380, boxSizeY: 520, offsetX: 0, offsetY: 0, effectScale: 2.2, ...stamps(0.5),
});

const tall = (id, figure, skin, boxSizeX, timing) =>
  actor(id, figure, skin, 0.85, { boxSizeX, boxSizeY: 290, offsetX: 0, offsetY: 0, effectScale: 1.3, ...timing });
tall(strawman, 'Scarecrow', 'normal', 160, { defaultCastingTime: 0.35 });
tall(maskedStrawman, 'Scarecrow', 'masked', 160, { defaultCastingTime: 0.35 });
tall(dummyActor, 'Dummy', 'normal', 160, stamps(0.35));
tall(guildBossActor, 'Ogre', 'normal', 240, stamps(0.5));

for (const pet of pets) {
  actor(300 + pet.id, pet.name, 'normal', 0.62, { boxSizeX: 50, boxSizeY: 60, offsetX: 0, offsetY: 0 });
}
