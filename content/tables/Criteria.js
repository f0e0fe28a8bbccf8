// What missions may ask for. Types whose screen is open while they count are sent at once.
const goals = {
  1: 'Reach team level {0}', 2: 'Defeat {0} monsters', 3: 'Defeat {0} times: {monster}', 4: 'Collect {0} x {item}', 5: 'Use {0} x {item}',
  6: 'Earn {0} gems', 7: 'Spend {0} gems', 8: 'Buy {0} things', 10: 'Play for {0} minutes', 11: 'Get to {stage}', 12: 'Clear {stage}',
  13: 'Visit {world}', 14: 'Use up all tries: {world}', 15: 'Join a guild', 16: 'Have a look at the guild shop', 17: 'Summon {0} times',
  18: 'Summon {0} times: {gacha}', 20: 'Buy: {0}', 21: 'Buy something from: {0}', 22: 'Clear {stage}', 23: 'Raise {upgradetype} {0} times',
  24: 'Raise {upgrade} to level {0}', 25: 'Raise {upgrade} to level {0}', 26: 'Change random options {0} times', 27: 'Get {0} x {item}',
  28: 'Visit the town', 29: 'Clear stage {0}', 31: 'Level up equipment {0} times', 32: 'Merge equipment {0} times',
  33: 'Own {0} weapons of this grade or better: {itemgrade}', 34: 'Raise a weapon to level {0}, at least {itemgrade}',
  35: 'Own {0} pieces of armour of this grade or better: {itemgrade}', 36: 'Raise armour to level {0}, at least {itemgrade}',
  37: 'Own {0} belts of this grade or better: {itemgrade}', 38: 'Raise a belt to level {0}, at least {itemgrade}',
  39: 'Wear: {item}', 40: 'Wear something: {equipment}', 41: 'Merge {0} times: {equipment}', 42: 'Level up {0} times: {equipment}',
  43: 'Find {0} artifacts', 46: 'Raise the town to level {0}', 47: 'Raise to level {0}: {facility}', 51: 'Learn {0} skills',
  52: 'Level up skills {0} times', 53: 'Make skills famous {0} times', 54: 'Own {0} skills: {skillgrade}', 55: 'Have {0} skills of level {1}',
  56: 'Have {0} skills: {skillfame}', 57: 'Raise {skill} to level {0}', 58: 'Equip {0} skills', 59: 'Use skills {0} times',
  61: 'Make a relic: {relic}', 62: 'Level up relics {0} times', 63: 'Raise to level {0}: {relic}', 64: 'Have {0} relics of level {1}',
  65: 'Level up collections {0} times', 68: 'Improve power stones {0} times', 69: 'Have {0} power stones of level {1}', 72: 'Own {0} legends',
  73: 'Level up legends {0} times', 74: 'Have {0} legends of level {1}', 75: 'Raise {legend} to level {0}', 76: 'Make legends famous {0} times',
  77: 'Have {0} legends: {legendfame}', 78: 'Raise the fame of {legend} to {0}', 79: 'Enchant keep marks {0} times', 81: 'Log in on {0} days',
  82: 'Link your account', 83: 'Look at the ranking', 84: 'Visit the notice board', 85: 'Have a look at the trials', 86: 'Try a promotion',
  87: 'Have an ad buff running', 88: 'Take {0} short breaks', 89: 'Open the ad buffs', 90: 'Open the masteries', 91: 'Hit the world boss {0} times',
  92: 'Take the world boss reward', 93: 'Get {0} soul stones', 94: 'Make soul stones by themselves {0} times', 95: 'Own {0} x {item}',
  96: 'Fight {0} times in the guild league', 101: 'Give {0} pieces to the altar', 102: 'Bring the altar {0} experience', 111: 'Wear a pattern {0} times',
  112: 'Take the reward of the marching season {0} times', 113: 'Get {0} patterns of grade {1}', 114: 'Merge patterns {0} times',
  115: 'Level up patterns {0} times', 116: 'Look at your patterns', 117: 'Take home: {0}', 118: 'Level up pets {0} times',
  121: 'Make legends famous {0} times', 122: 'Make {legend} famous {0} times', 123: 'Change options of legends {0} times', 124: 'Change options of {legend} {0} times',
};
const atOnce = [23, 24, 25, 31, 42, 51, 52, 53, 57, 58, 79, 90, 111];
for (const [id, goal] of Object.entries(goals)) {
  row({ id: +id, description: text(goal), value: [2, 6, 7, 102].includes(+id) ? 'unit' : '{0}', isInstanceApply: atOnce.includes(+id) ? 1 : 0 });
}
