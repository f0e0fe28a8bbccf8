// A track for each skill: its last fame also takes a second copy of its book.
const most = [10, 18, 26, 34, 42, 50];
const essence = fame => toil(0.006, 5, fame);
for (const skill of table('CharacterSkill')) {
  most.forEach((maxLevel, fame) => row({
    id: skill.id * 10 + fame, fameUpType: +skill.id, fame, plusNeedMp: +skill.category === 1 ? fame : 0, maxLevel,
    ...(fame === 5 ? { needItemType: [5000 + +skill.id, 22], needItemValue: [1, essence(fame)] } : fame > 0 ? cost(22, essence(fame)) : {}),
    ...bonuses([['skill damage +', 0.02 * fame]]),
  }));
}
