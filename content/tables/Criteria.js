// What missions may ask for. Types whose screen is open while they count are sent at once.
const goals = {
  1: 'Reach team level {0}', 2: 'Defeat {0:a monster|# monsters}', 3: 'Defeat {monster} {0:once|# times}', 4: 'Collect {0} {item}', 5: 'Spend {0} {item}',
  6: 'Earn {0} gems', 7: 'Spend {0} gems', 8: 'Buy {0:an item|# items} in the shop', 10: 'Play for {0:a minute|# minutes}', 11: 'Reach {stage}', 12: 'Clear {stage}',
  13: 'Enter {world}', 14: 'Use all your tries in {world}', 15: 'Join a guild', 16: 'Visit the guild shop', 17: 'Summon {0:once|# times}',
  18: '{gacha} x{0}', 20: 'Buy: {0}', 21: 'Buy something in the shop: {0}', 22: 'Clear {stage}', 23: '{upgradetype}: level up {0:once|# times}',
  24: 'Raise {upgrade} to level {0}', 25: 'Raise {upgrade} to level {0}', 26: 'Reroll random options {0:once|# times}', 27: 'Get {item} x{0}',
  28: 'Visit the town', 29: 'Clear {0:a main stage|# main stages}', 31: 'Level up equipment {0:once|# times}', 32: 'Grade up equipment {0:once|# times}',
  33: 'Own {0:a weapon|# weapons} ({itemgrade}+)', 34: 'Raise a weapon ({itemgrade}+) to level {0}',
  35: 'Own {0:a piece|# pieces} of armour ({itemgrade}+)', 36: 'Raise armour ({itemgrade}+) to level {0}',
  37: 'Own {0:a belt|# belts} ({itemgrade}+)', 38: 'Raise a belt ({itemgrade}+) to level {0}',
  39: 'Equip {item}', 40: 'Equip your {equipment}', 41: 'Grade up your {equipment} {0:once|# times}', 42: 'Level up your {equipment} {0:once|# times}',
  43: '{gacha} x{0}', 46: 'Raise the town to level {0}', 47: 'Raise the {facility} to level {0}', 51: 'Learn {0:a skill|# skills}',
  52: 'Level up skills {0:once|# times}', 53: 'Raise a skill\'s fame {0:once|# times}', 54: 'Own {0:a skill|# skills} ({skillgrade})', 55: 'Raise {0:a skill|# skills} to level {1}',
  56: 'Raise {0:a skill|# skills} to fame {1}', 57: 'Raise {skill} to level {0}', 58: 'Have {0:a skill|# skills} equipped', 59: 'Use {0:a skill|skills # times}',
  61: 'Make relic {relic}', 62: 'Level up relics {0:once|# times}', 63: 'Raise relic {relic} to level {0}', 64: 'Raise {0:a relic|# relics} to level {1}',
  65: 'Level up collectibles {0:once|# times}', 68: 'Level up power stones {0:once|# times}', 69: 'Raise {0:a power stone|# power stones} to level {1}', 72: 'Own {0:a legend|# legends}',
  73: 'Level up legends {0:once|# times}', 74: 'Raise {0:a legend|# legends} to level {1}', 75: 'Raise {legend} to level {0}', 76: 'Raise a legend\'s fame {0:once|# times}',
  77: 'Raise {0:a legend|# legends} to fame {1}', 78: 'Raise {legend} to fame {0}', 79: 'Enchant {0:a mark|marks # times}', 81: 'Log in {0:today|on # days}',
  82: 'Link your account', 83: 'Check the ranking', 84: 'Read the notices', 85: 'Visit the trials', 86: 'Attempt a promotion',
  87: 'Start a boost', 88: 'Watch {0:an ad|# ads}', 89: 'Open the boosts', 90: 'Open the masteries', 91: 'Fight the world boss {0:once|# times}',
  92: 'Claim the world boss reward', 93: 'Get {0:a soul stone|# soul stones}', 94: 'Use Auto on soul stones {0:once|# times}', 95: 'Own {item} x{0}',
  96: 'Fight in the guild league {0:once|# times}', 101: 'Offer {0:an item|# items} at the altar', 102: 'Earn {0} altar experience', 111: 'Equip {0:a pattern|# patterns}',
  112: 'Collect the Marching Season reward {0:once|# times}', 113: 'Get {0:a pattern|# patterns} of grade {1}', 114: 'Merge patterns {0:once|# times}',
  115: 'Level up patterns {0:once|# times}', 116: 'Check your patterns', 117: 'Get the pet {0}', 118: 'Level up {0:a pet|pets # times}',
  121: 'Raise a legend\'s fame {0:once|# times}', 122: 'Raise the fame of {legend} {0:once|# times}', 123: 'Reroll a legend\'s options {0:once|# times}', 124: 'Reroll the options of {legend} {0:once|# times}',
};
/**
 * Matched by number against the keys of the goals above. A number without a goal there would
 * change nothing, since the loop runs over the goals alone. Neighbours can differ: 42, levelling
 * up a piece, is in the list, and 41, grading it up, is not.
 */
const atOnce = [23, 24, 25, 31, 42, 51, 52, 53, 57, 58, 79, 90, 111];
// Keys that are whole numbers come out in rising order, wherever they stand in the list, so the
// rows are sorted by id. Numbers left out, such as 9 or 19, get no row. If a number were written
// twice, the later text would silently replace the earlier one.
for (const [id, goal] of Object.entries(goals)) {
  // The keys arrive as strings, and includes() compares strictly, so without the plus '2' would
  // match neither list: each value would be '{0:N0}' and each isInstanceApply 0. With it, id 2
  // gets 'unit' and 0, while id 23 gets '{0:N0}' and 1. The four types with 'unit' count monsters,
  // gems earned, gems spent and altar experience; a new type falls back to '{0:N0}' and 0 unless
  // its number is added to the lists.
  row({ id: +id, description: text(goal), value: [2, 6, 7, 102].includes(+id) ? 'unit' : '{0:N0}', isInstanceApply: atOnce.includes(+id) ? 1 : 0 });
}
