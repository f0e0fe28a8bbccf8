// Skins, weapons and cores are worn; what a trial or a festival leaves behind is only owned.
const c = 1.4;
const add = (id, category, name, grade, picture, cells) => {
  const [first, gain] = growing(0.06, 10, 30);
  row({
    id, order: id, name: text(name), category, legendGrade: grade, ...picture, ...cost(36, 50 * grade),
    levelUpNeedItemType: 36, levelUpNeedItemValue: c * grade, levelUpNeedItemPlusValue: c * grade / 2,
    ...bonuses([[`${main[id % 3]} x`, first, gain]]), fameUpType: category > 2 ? 2 : 1,
    randomOptionHaveEffectType: 1, randomOptionOpenCondition: [1, 2, 3], randomOptionPriceType: 1, randomOptionRandomType: 1, ...cells,
  });
};
add(1, 1, 'Silver Wick', 1, portrait('Swordsman', 'silver'), { characterId: 11 });
add(2, 1, 'Fern in the leaves', 2, portrait('Archer', 'forest'), { characterId: 12 });
add(3, 1, 'Mabel, slightly on fire', 3, portrait('Mage', 'ember'), { characterId: 13 });
const weapon = { isWeaponImg: 1 };
add(11, 2, 'The Other Sword', 1, icon('sword', 5), weapon);
add(12, 2, 'Axe of Apologies', 2, icon('heavy-axe', 5), weapon);
add(13, 2, 'Staff Only', 3, icon('staff', 5), weapon);
add(21, 3, 'Ember core', 2, icon('power-stone', 6), { castingEffectOverrideSkill: [50000, 1001], overrideCastingEffect: [31, 31] });
add(22, 3, 'Frost core', 3, icon('power-stone', 3), { castingEffectOverrideSkill: [50000, 1003], overrideCastingEffect: [32, 32] });
add(31, 5, 'Badge of Trying', 2, icon('trophy'), {});
add(41, 6, 'Festival hat', 1, icon('crown'), {});
