// Skins, weapons and cores are worn.
const priceScale = 6;
const add = (id, category, name, grade, picture, cells) => {
  const [first, gain] = growing(0.03 * grade, 10, 30);
  row({
    id, order: id, name: text(name), category, legendGrade: grade, ...picture, ...cost(Item.cloth, 50 * grade),
    levelUpNeedItemType: Item.cloth, levelUpNeedItemValue: priceScale * grade, levelUpNeedItemPlusValue: priceScale * grade / 2,
    ...bonuses([[`${main[id % 3]} x`, first, gain]]), fameUpType: category === 3 ? 0 : category > 3 ? 2 : 1,
    randomOptionHaveEffectType: 1, randomOptionOpenCondition: [1, 2, 3], randomOptionPriceType: 1, randomOptionRandomType: 1, ...cells,
  });
};
add(1, 1, 'Silver Wick', 1, portrait('Swordsman', 'silver-large'), { characterId: 11, isWeaponImg: 1 });
add(2, 1, 'Fern in the leaves', 2, portrait('Archer', 'forest-large'), { characterId: 12 });
add(3, 1, 'Mabel, slightly on fire', 3, portrait('Mage', 'ember-large'), { characterId: 13, isWeaponImg: 1 });
const weapon = (id, name, grade, image) =>
  add(id, 2, name, grade, gearIcon(image), { isWeaponImg: 1, weaponSkinFolder: 'Weapon/', weaponSkinSprite: image });
weapon(11, 'The Other Sword', 1, 'other-sword');
weapon(12, 'Axe of Apologies', 2, 'axe-of-apologies');
weapon(13, 'Staff Only', 3, 'staff-only');
/**
 * A core changes the look of all heroes' own attacks, of the sample that shows it, and maybe of one skill. It has no levels, and only the
 * worn one counts, so each is worth a choice.
 */
const core = (id, name, grade, image, what, factor, knack, effect, ...skill) => {
  const attacks = [50000, ...heroes.map(hero => hero.id), ...skill];
  add(id, 3, name, grade, relicIcon(image), {
    ...bonuses([[what, factor, 0], [...knack, 0]]), castingEffectOverrideSkill: attacks, overrideCastingEffect: attacks.map(() => effect),
  });
};
core(21, 'Ember core', 2, 'ember-core', 'attack x', 1.1, ['fire targets +', 1], 31, 1001);
core(22, 'Frost core', 3, 'frost-core', 'health x', 1.2, ['ice targets +', 1], 32, 1003);
core(23, 'Storm core', 3, 'storm-core', 'defence x', 1.3, ['skill level +', 3], 55);
