// Fame of all active skills together: twelve skills of five steps.
for (const level of range(1, 10)) {
  row({ level, needEXP: level * 6, ...bonuses([['skill damage +', 0.03 * (level - 1)]]) });
}
