const colours = ['154,167,184', '123,209,90', '91,184,255', '160,108,255', '255,185,56', '255,107,94'];
['Common', 'Fine', 'Rare', 'Epic', 'Legendary', 'Mythic'].forEach((name, i) => row({
  itemGrade: i + 1, name: text(name), textColor: colours[i],
  // A summon seems to jump only over grades that are below its own.
  gradeJump_1: i > 0 ? 2000 : 0, gradeJump_2: i > 1 ? 800 : 0, gradeJump_3: i > 2 ? 300 : 0,
}));
