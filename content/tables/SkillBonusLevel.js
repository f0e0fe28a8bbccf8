// Fame of all skills together: eighteen skills of five steps.
for (const level of range(1, 10)) {
  row({ level, needEXP: level * 9, ...bonuses([['skill damage +', 0.03 * (level - 1)]]) });
}
