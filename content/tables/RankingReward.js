// Group 1: the world boss; group 2: the guild league; group 3: bosses and towers, which pay less.
const Place = 1, Percent = 2;
const gemsByRank = [[Place, 1, 1000], [Place, 2, 700], [Place, 3, 500], [Percent, 10, 300], [Percent, 40, 150], [Percent, 100, 50]];
const medalColours = ['255,216,107', '201,211,224', '255,154,139'];
let id = 0;
for (const [group, share] of [[1, 1], [2, 1], [3, 0.2]]) {
  gemsByRank.forEach(([rewardType, rewardCondition, gems], i) => row({
    id: ++id, group, rewardType, rewardCondition,
    rewardItem: [Item.gems, Item.redStone], rewardValue: [gems * share, Math.ceil(gems * share / 50)],
    mailId: group === 2 ? 42 : 41,
    textGradientTop: medalColours[i] ?? '255,251,240', textGradientBottom: '255,251,240',
  }));
}
