// Moods that a hero can be in: five kinds, four strengths.
const kinds = [['attack %', 'attack'], ['health %', 'health'], ['defence %', 'defence'], ['critical damage %', 'critical'], ['boss damage %', 'boss']];
kinds.forEach(([what, image], i) => range(1, 4).forEach(grade => row({
  id: (i + 1) * 10 + grade, magicGrade: grade, ...growthIcon(image + ['', '', '-2', '-3'][grade - 1]), ...bonuses([[what, 0.02 * grade]]), seed: [50, 30, 15, 5][grade - 1],
})));
