// What missions may ask for. Types whose screen is open while they count are sent at once.
const goals = {
  1: 'Reach team level {0}', 2: 'Defeat {0} monsters', 3: 'Defeat x{0}: {monster}', 4: 'Collect {0} x {item}', 5: 'Use {0} x {item}',
  6: 'Earn {0} gems', 7: 'Spend {0} gems', 8: 'Buy {0} things', 10: 'Play for {0} minutes', 11: 'Get to {stage}', 12: 'Clear {stage}',
  13: 'Visit {world}', 14: 'Use up all tries: {world}', 15: 'Join a guild', 16: 'Have a look at the guild shop', 17: 'Summon x{0}',
  18: 'Summon x{0}: {gacha}', 20: 'Buy: {0}', 21: 'Buy something from: {0}', 22: 'Clear {stage}', 23: 'Raise {upgradetype} x{0}',
  24: 'Raise {upgrade} to level {0}', 25: 'Raise {upgrade} to level {0}', 26: 'Change random options x{0}', 27: 'Get {0} x {item}',
  28: 'Visit the town', 29: 'Clear {0} main stages', 31: 'Level up equipment x{0}', 32: 'Merge equipment x{0}',
  33: 'Own {0} x weapon, {itemgrade} or better', 34: 'Raise a weapon to level {0}, at least {itemgrade}',
  35: 'Own {0} x armour, {itemgrade} or better', 36: 'Raise armour to level {0}, at least {itemgrade}',
  37: 'Own {0} x belt, {itemgrade} or better', 38: 'Raise a belt to level {0}, at least {itemgrade}',
  39: 'Wear: {item}', 40: 'Wear something: {equipment}', 41: 'Merge x{0}: {equipment}', 42: 'Level up x{0}: {equipment}',
  43: 'Find {0} artifacts', 46: 'Raise the town to level {0}', 47: 'Raise to level {0}: {facility}', 51: 'Learn {0} skills',
  52: 'Level up skills x{0}', 53: 'Make skills famous x{0}', 54: 'Own {0} skills: {skillgrade}', 55: 'Have {0} skills of level {1}',
  56: 'Have {0} skills: {skillfame}', 57: 'Raise {skill} to level {0}', 58: 'Skills equipped: {0}', 59: 'Use skills x{0}',
  61: 'Make a relic: {relic}', 62: 'Level up relics x{0}', 63: 'Raise to level {0}: {relic}', 64: 'Have {0} relics of level {1}',
  65: 'Level up collections x{0}', 68: 'Improve power stones x{0}', 69: 'Have {0} power stones of level {1}', 72: 'Legends owned: {0}',
  73: 'Level up legends x{0}', 74: 'Have {0} legends of level {1}', 75: 'Raise {legend} to level {0}', 76: 'Make legends famous x{0}',
  77: 'Have {0} legends: {legendfame}', 78: 'Raise the fame of {legend} to {0}', 79: 'Enchant keep marks x{0}', 81: 'Days logged in: {0}',
  82: 'Link your account', 83: 'Look at the ranking', 84: 'Visit the notice board', 85: 'Have a look at the trials', 86: 'Try a promotion',
  87: 'Have an ad buff running', 88: 'Short breaks taken: {0}', 89: 'Open the ad buffs', 90: 'Open the masteries', 91: 'Hit the world boss x{0}',
  92: 'Take the world boss reward', 93: 'Get {0} soul stones', 94: 'Make soul stones by themselves x{0}', 95: 'Own {0} x {item}',
  96: 'Fight in the guild league x{0}', 101: 'Give {0} pieces to the altar', 102: 'Bring the altar {0} experience', 111: 'Wear a pattern x{0}',
  112: 'Take the reward of the marching season x{0}', 113: 'Get {0} patterns of grade {1}', 114: 'Merge patterns x{0}',
  115: 'Level up patterns x{0}', 116: 'Look at your patterns', 117: 'Take home: {0}', 118: 'Level up pets x{0}',
  121: 'Make legends famous x{0}', 122: 'Make {legend} famous x{0}', 123: 'Change options of legends x{0}', 124: 'Change options of {legend} x{0}',
};
const atOnce = [23, 24, 25, 31, 42, 51, 52, 53, 57, 58, 79, 90, 111];
for (const [id, goal] of Object.entries(goals)) {
  row({ id: +id, description: text(goal), value: [2, 6, 7, 102].includes(+id) ? 'unit' : '{0:N0}', isInstanceApply: atOnce.includes(+id) ? 1 : 0 });
}
