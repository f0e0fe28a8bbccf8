// A hero's potentials: five stats in four grades.
const kinds = [
  ['attack %', 'attack'], ['health %', 'health'], ['defence %', 'defence'], ['critical damage %', 'critical'], ['damage %', 'iron-will'],
];
const iconSuffixes = ['', '', '-2', '-3'];
const weights = [50, 30, 15, 5];
// Ids join stat and grade, 11 to 14 up to 51 to 54. The seeds of one stat add up to 100, and its
// bonus climbs from 0.02 to 0.08.
kinds.forEach(([what, image], i) => range(1, 4).forEach(grade => row({
  id: (i + 1) * 10 + grade, magicGrade: grade, ...growthIcon(image + iconSuffixes[grade - 1]),
  ...bonuses([[what, 0.02 * grade]]), seed: weights[grade - 1],
})));
