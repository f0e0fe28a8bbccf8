// A track for each skill: its last fame also takes a second copy of its book.
const maxLevels = [10, 18, 26, 34, 42, 50];
const essence = fame => dropPrice(0.006, 5, fame);
for (const skill of table('CharacterSkill')) {
  maxLevels.forEach((maxLevel, fame) => row({
    id: skill.id * 10 + fame, fameUpType: +skill.id, fame, maxLevel,
    ...(fame > 0 ? cost(...(fame === 5 ? [5000 + +skill.id, 1] : []), Item.skillEssence, essence(fame)) : {}),
    ...bonuses([['skill damage +', 0.02 * fame]]),
  }));
}
