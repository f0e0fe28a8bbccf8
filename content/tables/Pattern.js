// Shape says where it is worn, motif only how it looks. A grade begins where the one before ended.
const factorAt = grade => totalGrowth ** (0.05 * grade / 3);
const gain = grade => (factorAt(grade) - factorAt(grade - 1)) / (10 * grade);
const shapes = ['sun', 'moon', 'star'];
// The last merge takes any grade: patterns of the best one serve for nothing else, and would fill the bag for good.
shapes.forEach((shape, s) => ['checks', 'swirls'].forEach((motif, m) => range(1, 3).forEach(grade => row({
  id: (s + 1) * 100 + m * 10 + grade, patternGroup: (s + 1) * 10 + m, name: text(`${shape[0].toUpperCase()}${shape.slice(1)} of ${motif}`),
  grade, shape: s + 1, pattern: m + 1, maxLevel: 10 * grade, levelUpType: grade, ...growthIcon(`${shape}-${motif}-${grade}`),
  ...card(grade),
  ...bonuses([[`${main[s]} x`, factorAt(grade - 1) + gain(grade), gain(grade)]]),
  ...bonuses([[`${shape} shape damage +`, 0.02 * grade]], 'grade'),
  combineConditionCount: 2, combineConditionGrade: grade < 2 ? 1 : 0, combineConditionShape: 1,
}))));
