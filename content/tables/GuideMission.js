// One thing after another, and each new place when it opens. The pointer leads to the menu; the rest is for the player to find.
let order = 0;
const guide = (criteriaType, criteriaCondition, criteriaValue, [item, count], menu) => row({
  id: ++order, order, criteriaType, criteriaCondition, criteriaValue, ...reward(item, count), ...(menu ? { step1: `GlobalMenu/Menu/${menu}` } : {}),
});
const clear = (stage, pay) => guide(12, stage, 1, pay);

guide(24, 1, 5, [1, 2500], 'Character');
clear(1, [141, 5]);
guide(40, 1, 1, [145, 5], 'Equipment');
guide(58, 0, 1, [21, 50], 'Skill');
clear(3, [2, 100]);
guide(89, 0, 1, [142, 5]);
clear(4, [24, 50]);
guide(72, 0, 1, [36, 20], 'Character');
clear(5, [122, 1]);
guide(43, 6, 1, [146, 5], 'World');
clear(6, [31, 10]);
guide(86, 0, 1, [145, 10], 'World');
clear(7, [143, 5]);
guide(40, 3, 1, [1, 5000], 'Equipment');
clear(8, [55, 100]);
guide(28, 0, 1, [55, 200]);
clear(9, [148, 5]);
guide(118, 0, 1, [2, 100], 'Collection');
clear(11, [144, 5]);
guide(40, 4, 1, [2, 100], 'Equipment');
clear(12, [23, 10]);
guide(90, 0, 1, [23, 10], 'Skill');
clear(14, [124, 1]);
guide(111, 0, 1, [2, 100], 'Equipment');
clear(15, [147, 5]);
guide(93, 0, 1, [2, 100], 'Equipment');
clear(16, [31, 20]);
guide(101, 0, 1, [142, 10], 'Equipment');
clear(18, [131, 1]);
guide(91, 0, 1, [2, 500], 'World');
