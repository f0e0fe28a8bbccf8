const [first, gain] = growing(0.05, 6, 15);
const bonusKinds = ['gold %', 'experience %', 'pet damage +', 'healing %', 'finds %', 'damage %'];
const features = [[1, 3], [1, 4], [2, 3], [2, 4], [3, 1], [4, 1]];
for (const pet of pets) {
  const i = pet.id - 1;
  row({
    id: pet.id, name: text(pet.name), characterId: 900 + pet.id, itemId: 3100 + pet.id,
    ...bonuses([[`${main[i % 3]} x`, first, gain]], 'equip'),
    ...bonuses([[bonusKinds[i], 0.02, 0.002], ['pet damage +', 0.02, 0.005]]), contentsFunctionNeedLevel: [1, 5],
    skill: 3000 + pet.id, levelUpType: i < 3 ? 1 : 2, petCharacteristic: features[i],
  });
}
