// 11 to 19 help, 21 to 39 hurt, from 41 on the songs. Speed has no effect of its own: it is asked for in every frame.
const buff = (buffSkillId, buffCheck, buffEffect = 0, applySummon = 1) => row({ buffSkillId, buffCheck, buffEffect, applySummon });
buff(11, 0, 34);
buff(12, 0, 35, 0);
// Nothing takes this one away.
buff(13, 2, 34);
range(21, 24).forEach(id => buff(id, 1, id < 23 ? 38 : 0, 0));
range(31, 32).forEach(id => buff(id, 1, 0, 0));
range(41, 50).forEach(id => buff(id, 0, id === 41 ? 36 : 0));
