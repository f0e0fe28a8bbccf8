// Half an hour for an ad; another ad counts while less than three hours are left.
const bonusKinds = [['gold %', 'gold'], ['attack %', 'attack'], ['experience %', 'experience'], ['finds %', 'finds']];
bonusKinds.forEach(([what, image], i) => {
  const { contentsFunctionType, contentsFunctionCondition } = bonuses([[what, 0]]);
  row({
    id: i + 1, levelType: 1, buffTime: 30, LimitTime: 180, ...picture('Boosts/', 'Boosts', image),
    contentsFunctionType, contentsFunctionCondition,
  });
});
