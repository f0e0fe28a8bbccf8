// Chores of the day, things that go on for ever, ladders to climb, and the first seven days.
const Day = 1, Repetition = 2, StepUp = 3, Week = 4;
const add = (id, category, criteriaType, criteriaCondition, criteriaValue, [item, count], cells) => row({
  id, order: id, category, criteriaType, criteriaCondition, criteriaValue, ...reward(item, count), stepGroup: id, step: 1, ...cells,
});

[[81, 1, [2, 30]], [88, 1, [2, 20]], [31, 5, [144, 1]], [52, 5, [22, 30]], [59, 50, [24, 50]], [10, 30, [3, 10]], [17, 1, [141, 1]]]
  .forEach(([type, value, pay], i) => add(101 + i, Day, type, 0, value, pay, { replay: 1 }));
[[2, 500, [1, 1000]], [59, 200, [21, 20]], [31, 50, [2, 20]], [52, 50, [22, 2]], [10, 60, [2, 30]]].forEach(([type, value, pay], i) =>
  add(201 + i, Repetition, type, 0, value, pay, { repetition: 1 }));

// Ladders: each step asks for more of the same, since the count goes on from step to step
const ladder = (group, type, condition, values, item, count) => values.forEach((value, i) =>
  add(group * 10 + i, StepUp, type, condition, value, [item, count * (i + 1)], { stepGroup: group, step: i + 1 }));
ladder(31, 1, 0, [5, 20, 50, 100, 150], 2, 50);
ladder(32, 29, 0, [6, 12, 18, 24, 30], 2, 100);
ladder(33, 51, 0, [3, 6, 10, 15, 18], 145, 5);
ladder(34, 33, 3, [1, 5, 20], 141, 5);
ladder(35, 35, 3, [1, 5, 20], 142, 5);
ladder(36, 46, 0, [2, 3, 4, 5], 55, 100);
ladder(37, 72, 0, [1, 3, 6], 36, 50);
ladder(38, 118, 0, [5, 20, 50], 148, 5);

// Seven days of four things; who does them all gets a legend's cloth
const days = [
  [[24, 1, 10], [31, 0, 10], [51, 0, 2], [12, 6, 1]], [[24, 2, 20], [52, 0, 10], [17, 0, 10], [12, 9, 1]],
  [[24, 3, 20], [31, 0, 40], [51, 0, 5], [12, 12, 1]], [[1, 0, 40], [52, 0, 40], [46, 0, 2], [12, 15, 1]],
  [[1, 0, 60], [118, 0, 5], [51, 0, 8], [12, 18, 1]], [[1, 0, 80], [31, 0, 100], [114, 0, 1], [12, 21, 1]],
  [[1, 0, 100], [52, 0, 100], [79, 0, 5], [12, 24, 1]],
];
days.forEach((goals, i) => goals.forEach(([type, condition, value], j) =>
  add(4000 + (i + 1) * 10 + j, Week, type, condition, value, [[2, 50], [145, 3], [21, 50], [1, 5000]][j], {
    day: i + 1, ...(i === 0 && j === 0 ? { completeRewardItemType: 36, completeRewardItemValue: 300 } : {}),
  })));
