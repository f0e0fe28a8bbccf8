// Group 1: the world boss; group 2: the guild league; group 3: bosses and towers, which pay less. First places, then shares of all who took part.
const golds = ['255,216,107', '201,211,224', '255,154,139'];
let id = 0;
for (const [group, share] of [[1, 1], [2, 1], [3, 0.2]]) {
  [[1, 1, 1000], [1, 2, 700], [1, 3, 500], [2, 10, 300], [2, 40, 150], [2, 100, 50]].forEach(([rewardType, rewardCondition, gems], i) => row({
    id: ++id, group, rewardType, rewardCondition, rewardItem: [2, 31], rewardValue: [gems * share, Math.ceil(gems * share / 50)],
    mailId: group === 2 ? 42 : 41,
    textGradientTop: golds[i] ?? '255,251,240', textGradientBottom: '255,251,240',
  }));
}
