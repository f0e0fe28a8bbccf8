// Group 1: the world boss, whose sweeps pay the rank each time; group 2: the guild league; group 3: bosses and towers, which pay less.
const Place = 1, Percent = 2;
const ranks = [[Place, 1], [Place, 2], [Place, 3], [Percent, 10], [Percent, 40], [Percent, 100]];
const worldBossGems = [1000, 800, 700, 600, 450, 250];
const leagueGems = [1000, 700, 500, 300, 150, 50];
const medalColours = ['255,216,107', '201,211,224', '255,154,139'];
let id = 0;
for (const [group, gems] of [[1, worldBossGems], [2, leagueGems], [3, leagueGems.map(count => count / 5)]]) {
  ranks.forEach(([rewardType, rewardCondition], i) => row({
    id: ++id, group, rewardType, rewardCondition,
    rewardItem: [Item.gems, Item.redStone], rewardValue: [gems[i], Math.ceil(gems[i] / 50)],
    mailId: group === 2 ? 42 : 41,
    textGradientTop: medalColours[i] ?? '255,251,240', textGradientBottom: '255,251,240',
  }));
}
