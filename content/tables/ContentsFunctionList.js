// What the screen of a hero's stats lists, in groups. A line is a kind of bonus, its name, its picture, how its value reads ("unit%" unless
// the line says otherwise) and what it is about.
const groups = {
  'Main stats': [
    [41, 'Attack', 'attack', 'unit'],
    [42, 'Health', 'health', 'unit'],
    [43, 'Defence', 'defence', 'unit'],
    [48, 'Mana', 'mana', 'unit'],
    [44, 'Attack speed', 'time-2', '{0:0.##}'],
    [45, 'Move speed', 'speed', '{0:0}'],
    [46, 'Range', 'bow', '{0:0}'],
  ],
  'Critical hits': [
    [63, 'Critical chance', 'aim'],
    [64, 'Critical damage', 'critical'],
    [65, 'Double critical chance', 'critical-2'],
    [67, 'Triple critical chance', 'critical-3'],
  ],
  'Damage dealt': [
    [51, 'Damage', 'attack-2'],
    [61, 'Lowest damage', 'attack'],
    [62, 'Highest damage', 'attack-3'],
    [101, 'Damage to monsters', 'monster', 'unit%', 1],
    [102, 'Damage to bosses', 'boss-3', 'unit%', 2],
    [118, 'Damage at full health', 'early-riser'],
    [120, 'Damage after 3 s unhurt', 'soul-sleepy'],
    [114, 'Damage with up to 2 foes near', 'warm-heart'],
    [115, 'Damage among 3+ foes', 'warm-heart'],
    [103, 'Damage per 10 hits on a foe (5x)', 'steady-hands'],
    [104, 'Hits for 10%+ of a foe\'s health', 'firm-handshake'],
  ],
  'All damage': [
    [57, 'Belts', 'belt'],
    [58, 'Rings', 'ring'],
    [59, 'Soul stones', 'soul-cheerful'],
    [134, 'Pets', 'paw'],
    [131, 'Sun patterns', 'sun-swirls-1'],
    [132, 'Moon patterns', 'moon-swirls-1'],
    [133, 'Star patterns', 'star-swirls-1'],
  ],
  'Skills': [
    [53, 'Skill damage', 'magic'],
    [54, 'Fire skill damage', 'skill-flame', 'unit%', 1],
    [54, 'Ice skill damage', 'skill-ice', 'unit%', 2],
    [54, 'Lightning skill damage', 'skill-lightning', 'unit%', 3],
    [54, 'Wind skill damage', 'feather', 'unit%', 4],
    // Any skill will do: the bonus is for all
    [91, 'Skill level', 'magic-2', '+{0:0}', 1001],
    [121, 'Instant recast', 'time'],
  ],
  'Protection': [
    [52, 'Damage taken', 'defence'],
    [50, 'Critical damage taken', 'good-manners', '{0:-0.##%;-0.##%;0%}'],
    [106, 'Damage taken below 30% health', 'iron-will'],
    [116, 'Damage taken among 3+ foes', 'thick-skin'],
    [105, 'Hits for 10%+ of your health', 'thick-skin'],
    [117, 'Defence while moving', 'speed'],
    [119, 'Defence below half health', 'iron-will'],
    [112, 'Weakens hits below', 'defence-2'],
    [113, 'Dodge chance', 'long-breath'],
  ],
  'Recovery': [
    [72, 'Healing per second', 'healing', '{0:0.##%}'],
    [74, 'Healing per kill', 'feast'],
    [76, 'Healing per hit', 'healing'],
    [82, 'Mana per second', 'mana', '{0:0.##%}'],
    [84, 'Mana per kill', 'mana'],
    [78, 'Mana per hit', 'mana'],
  ],
  'Loot': [
    [31, 'Gold found', 'gold', 'unit%', 1],
    [34, 'Drop rate', 'stone-luck'],
    [32, 'Experience', 'experience'],
    [36, 'Relic dust (Bosses)', 'relic-dust', 'unit%', Item.relicDust],
    [35, 'Tower rewards', 'tower'],
  ],
};
// Group names are plain string keys, which JavaScript walks in the order they are written. So
// moving a group above moves its rows in the table, and the lines of one group stay together.
for (const [group, lines] of Object.entries(groups)) {
  // The default for the value steps in only where a line leaves that place out. A line that needs
  // a condition must therefore spell out 'unit%' to reach the fifth place, as "Damage to bosses"
  // does with 'unit%', 2. A bare 2 in the fourth place would be taken for the value. Lines without
  // a fifth place leave condition undefined.
  for (const [type, name, image, value = 'unit%', condition] of lines) {
    // Each row repeats its group's heading, since the table has no rows for the groups themselves.
    // A type alone does not tell rows apart: 54 comes four times, with conditions 1 to 4 for the
    // elements. Name and group go through text(), while value stays a bare format.
    row({ group: text(group), type, condition, name: text(name), value, ...growthIcon(image) });
  }
}
