/**
 * Writes one row per pet, with one set of bonuses under 'equip' and another without it. The lists
 * are read by pet id minus one, so the ids must run from 1 to 6 and the lists must keep their
 * order.
 */
const [first, gain] = growing(0.05, 6, 15);
const bonusKinds = ['gold %', 'experience %', 'pet damage +', 'healing %', 'finds %', 'damage %'];
// Who comes along decides about these.
const company = [
  ['move speed %', 0.05, 0.002], ['monster damage %', 0.02, 0.002], ['mana by hits +', 0.0005, 0.0001],
  ['duel damage %', 0.02, 0.002], ['reach %', 0.02, 0.001], ['defence in need %', 0.1, 0.01],
];
/**
 * Only the third and the fourth pet have characteristic 2, so the synergy "All ears", which asks
 * for two of it, needs both.
 */
const features = [[1, 3], [1, 4], [2, 3], [2, 4], [3, 1], [4, 1]];
for (const pet of pets) {
  const i = pet.id - 1;
  row({
    id: pet.id, name: text(pet.name), characterId: 900 + pet.id, itemId: 3100 + pet.id,
    ...bonuses([[`${main[i % 3]} x`, first, gain], company[i]], 'equip'),
    ...bonuses([[bonusKinds[i], 0.02, 0.002], ['pet damage +', 0.02, 0.005]]), contentsFunctionNeedLevel: [1, 5],
    skill: 3000 + pet.id, levelUpType: i < 3 ? 1 : 2, petCharacteristic: features[i],
  });
}
