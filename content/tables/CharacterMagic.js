// Moods that a hero can be in: five kinds, four strengths.
const kinds = [['attack %', 'sword'], ['health %', 'potion-red'], ['defence %', 'armour'], ['critical damage %', 'dagger'], ['boss damage %', 'heavy-axe']];
kinds.forEach(([what, image], i) => range(1, 4).forEach(grade => row({
  id: (i + 1) * 10 + grade, magicGrade: grade, ...icon(image, grade + 1), ...bonuses([[what, 0.02 * grade]]), seed: [50, 30, 15, 5][grade - 1],
})));
