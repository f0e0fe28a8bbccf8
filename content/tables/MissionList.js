const goals = {
  1: [[31, 0, 5], [59, 0, 30], [10, 0, 20], [88, 0, 1]],
  2: [[12, 3, 1], [12, 6, 1], [24, 1, 20], [51, 0, 3], [17, 0, 10]],
  3: [[81, 0, 1], [10, 0, 30], [31, 0, 10], [17, 0, 10]],
  4: [[2, 0, 500], [59, 0, 100], [10, 0, 60], [17, 0, 20]],
  5: [[24, 1, 30], [24, 2, 30], [31, 0, 50], [12, 12, 1]],
  6: [[52, 0, 50], [53, 0, 2], [51, 0, 6], [59, 0, 300]],
  7: [[2, 0, 300], [31, 0, 20], [59, 0, 50], [52, 0, 5]],
  8: [[2, 0, 600], [52, 0, 20], [17, 0, 10], [31, 0, 40]],
};
for (const [missionId, list] of Object.entries(goals)) {
  list.forEach(([criteriaType, criteriaCondition, criteriaValue], i) => row({
    id: missionId * 100 + i, missionId: +missionId, criteriaType, criteriaCondition, criteriaValue,
    ...reward(...(missionId === '4' ? [61, 10] : [[2, 30], [21, 30], [1, 3000], [26, 30], [145, 2]][i])),
  }));
  // The last one stands for all the others
  row({ id: missionId * 100 + 99, missionId: +missionId, criteriaType: 0, criteriaCondition: 0, complete: 1, ...reward(2, 100) });
}
