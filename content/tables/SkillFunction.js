// A function does one thing to whom it finds. Numbers at level 1, then what each level adds.
const types = strict({
  Attack: 1, Multiple_Attack: 3, Burn: 5, Poison: 6, KnockBack: 11, Stun: 12, Freeze: 13, Gather: 14, KnockBack_Axis: 15,
  Shield_HP: 21, Shield_Count: 22, Shield_Percent: 23, Reflect: 24, Attack_Buff: 25, Defence_Buff: 26, HP_Buff: 27, MoveSpeed_Buff: 28,
  AttackSpeed_Buff: 29, Reflect_Rate: 30, Reflect_Buff: 31, Use_MP_Buff: 32, Skill_GlobalCoolTime_Buff: 33, Critical_Damage_Buff: 34,
  Skill_OffsetValue_Buff: 35, Skill_CoolTime_Buff: 36, CounterAttack: 37, CounterAttack2: 38, HP_Heal: 41, MP_Heal: 42, HP_Dot_Heal: 43,
  MP_Dot_Heal: 44, Dash: 51, JumpDash: 52, Summon_Reflect_Buff: 71, Summon_Dash: 72, Summon_Reflect_Buff_NotMove: 73,
  Critical_Attack_notuse: 2, Penetrate_Attack_notuse: 4, Penetrate_Resist: 104, Burn_Resist: 105, Poison_Resist: 106,
  Attribute_Immune: 110, KnockBack_Resist: 111, Stun_Resist: 112, Freeze_Resist: 113, Gather_Resist: 114, KnockBack_Immune: 121,
  Buff_Remover: 131, Debuff_Remover: 132, Stun_Remover: 133, Freeze_Remover: 134, Shield_HP_Remover: 135,
  Shield_Count_Remover: 136, Attack_Debuff: 225, Defence_Debuff: 226, MoveSpeed_Debuff: 228, AttackSpeed_Debuff: 229,
  Reflect_Buff_Overlap: 231,
});
const Enemy = 1, Own = 4;
const add = (skillFunctionId, type, value, { plus = [], team = Enemy, ...cells } = {}) => row({
  skillFunctionId, functionType: types[type], value, plusValue: value.map((_, i) => plus[i] ?? 0),
  contentsFunctionPlusValue: value.map((_, i) => plus[i] ?? 0),
  targetTeam: team, targetCount: 1, plusAttackDistance: 0, plusRange: 0, targetPriorityValue: 1, arrowEffect: -1, ...cells,
});
const self = { team: Own };

// Basic attacks, melee and ranged; their effects are those of the actor
add(1, 'Attack', [1]);
add(2, 'Attack', [1], { arrowEffect: 0 });
add(11, 'Attack', [1]);
add(21, 'Attack', [0.9], { arrowEffect: 0, targetCount: 2 });
add(22, 'Attack', [1.9], { arrowEffect: 0, targetFilterType: [3], targetFilterValue: [2] });
add(31, 'Attack', [0.9], { arrowEffect: 0, range: 70 });
add(32, 'Attack', [0.8], { arrowEffect: 0 });
add(41, 'Attack', [1.3], { arrowEffect: 0, targetCount: 2 });
add(42, 'HP_Heal', [0.02], self);
add(51, 'Attack', [0.95]);
add(61, 'Attack', [1.1]);
// Monsters come a dozen at a time, so each strikes with a part of its attack.
add(101, 'Attack', [0.34]);
add(102, 'Attack', [0.26], { arrowEffect: 0 });
// A stamp hurts whoever is near when the foot comes down, so many seconds after it was raised. Only the first of several has a ring.
const stamp = (id, share, seconds, ring, cells) =>
  add(id, 'Reflect_Buff', [share, seconds, seconds + 0.5, ring], { ...self, damageEffect: 3, range: 200, ...cells });
stamp(103, 0.4, stampSeconds, 84);
// Defence comes off each of the three, so that it is worth as much as against a crowd.
stamp(104, 0.28, stampSeconds, 84);
stamp(105, 0.28, stampSeconds + 0.18, 0);
stamp(106, 0.28, stampSeconds + 0.36, 0);
// Of one who is twice as large. Nobody can step aside there, and his claws are seen on each whom they reach.
stamp(107, 0.37, stampSeconds, 0, { range: 320, damageEffect: 20 });
add(108, 'Burn', [0.1, 6, 1], { attackDistance: 400, buffSkillId: 31 });

// Bosses
add(1111, 'Attack_Debuff', [-0.2, 5], { buffSkillId: 21, targetCount: 5, attackDistance: 400 });
add(1112, 'Defence_Debuff', [-0.2, 5], { buffSkillId: 22, targetCount: 5, attackDistance: 400 });
add(1113, 'Reflect_Buff', [1.6, 1, 1.9, 82], { ...self, range: 240, damageEffect: 3 });
add(1121, 'Shield_Percent', [0.04], self);
add(1122, 'Reflect_Buff', [0.9, 1, 1.9, 83], { ...self, range: 200, damageEffect: 17 });
// Who digs in can be moved again once a pet has been at him; the rest stays.
add(1131, 'KnockBack_Resist', [-0.8, 0, 12], { ...self, buffSkillId: 11 });
add(1132, 'Stun_Resist', [-0.8, 12], { ...self, buffSkillId: 13 });
add(1133, 'Gather_Resist', [-0.8, 0, 12], { ...self, buffSkillId: 11 });
add(1134, 'Freeze_Resist', [-0.8, 12], { ...self, buffSkillId: 13 });
add(1141, 'MoveSpeed_Debuff', [-0.3, 5], { buffSkillId: 23, targetCount: 5, attackDistance: 400 });
add(1142, 'AttackSpeed_Debuff', [-0.2, 5], { buffSkillId: 24, targetCount: 5, attackDistance: 400 });
add(1151, 'CounterAttack', [0.15, 6, 300, 121], self);
add(1152, 'CounterAttack2', [0.1, 6, 300, 121], self);
add(1153, 'Stun', [0.8], { targetCount: 5, attackDistance: 400 });
add(1161, 'Burn_Resist', [-0.5, 15], { ...self, buffSkillId: 11 });
add(1162, 'Poison_Resist', [-0.5, 15], { ...self, buffSkillId: 11 });
add(1163, 'Freeze_Resist', [-0.8, 15], { ...self, buffSkillId: 11 });
add(1164, 'Penetrate_Resist', [-0.5, 15], { ...self, buffSkillId: 11 });
add(1171, 'Reflect_Buff', [0.3, 1, 6, 81], { ...self, range: 250, damageEffect: 43 });
add(1172, 'Reflect_Buff_Overlap', [0.2, 1, 6], { ...self, range: 180, damageEffect: 43 });
range(1, 4).forEach(element => add(1180 + element, 'Attribute_Immune', [element, 8], self));
add(1185, 'KnockBack_Immune', [8], self);

// Active skills
const reach = { attackDistance: 350 };
add(10011, 'Attack', [2.5], { plus: [0.05], targetCount: 3, ...reach, damageEffect: 4, targetGroup: 1 });
add(10012, 'KnockBack', [120, 0.3], { targetCount: 3, ...reach, targetGroup: 1 });
add(10021, 'Multiple_Attack', [0.7, 5, 0.12], { plus: [0.02], ...reach, range: 90, damageEffect: 41, arrowEffect: 25, targetGroup: 1 });
add(10022, 'Burn', [0.3, 3, 1], { plus: [0.01], targetCount: 3, ...reach, buffSkillId: 31 });
add(10031, 'Attack', [2], { plus: [0.04], targetCount: 4, ...reach, damageEffect: 5, targetGroup: 1 });
add(10032, 'Freeze', [2.5], { targetCount: 4, ...reach, targetGroup: 1 });
add(10041, 'Attack', [2.2], { plus: [0.04], targetCount: 5, ...reach, damageEffect: 42, targetGroup: 1 });
add(10042, 'KnockBack_Axis', [0, 160, 0.35, 40], { targetCount: 5, ...reach, targetGroup: 1 });
add(10051, 'Attack', [2.4], { plus: [0.05], ...reach, range: 200, damageEffect: 6, attackEnemyEffect: 56, targetGroup: 1 });
add(10052, 'Stun', [1.5], { ...reach, range: 200, targetGroup: 1 });
// No shared group here: the attack would take over the gathering's single target, and lose its splash.
add(10061, 'Gather', [260, 0.35, 1], { ...reach, attackEnemyEffect: 58 });
add(10062, 'Attack', [1.8], { plus: [0.04], ...reach, range: 260, damageEffect: 7 });
add(10071, 'Poison', [0.5, 6, 1], { plus: [0.01], targetCount: 4, ...reach, buffSkillId: 32, attackEnemyEffect: 60 });
add(10081, 'JumpDash', [3, 0.45, 120, 50002], { ...self, plus: [0.06], range: 160, damageEffect: 13 });
add(10091, 'HP_Heal', [0.15], { ...self, plus: [0.002], damageEffect: 8 });
add(10092, 'HP_Dot_Heal', [0.02, 5, 1], { ...self, buffSkillId: 12 });
add(10093, 'MP_Heal', [0.05], { ...self, damageEffect: 9 });
add(10094, 'MP_Dot_Heal', [0.01, 5, 1], { ...self, buffSkillId: 12 });
add(10101, 'Shield_Percent', [0.2], { ...self, plus: [0.004] });
add(10102, 'Shield_Count', [3], self);
add(10103, 'Shield_HP', [100 * statUnit], { ...self, plus: [20 * statUnit] });
// The first five are shares that are added, the others factors. Those on costs and cool times shrink with the level.
[
  ['Attack_Buff', 0.2], ['Defence_Buff', 0.2], ['HP_Buff', 0.1], ['MoveSpeed_Buff', 0.2], ['AttackSpeed_Buff', 0.2],
  ['Use_MP_Buff', 0.8, -0.001], ['Skill_GlobalCoolTime_Buff', 0.8, -0.001], ['Critical_Damage_Buff', 1.1],
  ['Skill_OffsetValue_Buff', 1.1], ['Skill_CoolTime_Buff', 0.9, -0.001],
].forEach(([type, value, plus = 0.002], i) => add(10111 + i, type, [value, 8], { ...self, plus: [plus, 0], buffSkillId: 41 + i }));
add(10121, 'Summon_Reflect_Buff', [10124], self);
add(10122, 'Summon_Dash', [10125, 10126], self);
add(10123, 'Summon_Reflect_Buff_NotMove', [10127], reach);
// Each hit of the double is worth the same, whatever it does, and twice as much at the last level.
const ofDouble = (id, type, values, range) =>
  add(id, type, [0.65, ...values], { ...self, plus: [0.013], range, damageEffect: 6 });
ofDouble(10124, 'Reflect_Buff', [0.5, 4, 37], 160);
ofDouble(10125, 'Reflect_Buff', [0.5, 3, 37], 120);
ofDouble(10126, 'Dash', [0.35, 3, 50002], 120);
ofDouble(10127, 'Reflect_Buff', [0.5, 5, 37], 160);

// Passive skills
add(20011, 'HP_Heal', [0.05], { ...self, plus: [0.001], damageEffect: 8 });
add(20021, 'Shield_Percent', [0.15], { ...self, plus: [0.002] });
add(20031, 'Stun', [1], { targetCount: 5, attackDistance: 200, damageEffect: 6 });
add(20041, 'MP_Heal', [0.1], { ...self, plus: [0.001], damageEffect: 9 });
add(20051, 'Critical_Damage_Buff', [1.2, 4], { ...self, plus: [0.005, 0], buffSkillId: 48 });
add(20061, 'Burn', [0.4, 4, 1], { plus: [0.01], targetCount: 4, ...reach, buffSkillId: 31 });

// Pets
const ally = { team: 2, attackDistance: 400 };
add(30011, 'Debuff_Remover', [], ally);
add(30021, 'Stun_Remover', [1], ally);
add(30022, 'Freeze_Remover', [1], ally);
add(30031, 'Buff_Remover', [], { targetCount: 3, attackDistance: 400 });
add(30041, 'Shield_HP_Remover', [0.5], { attackDistance: 400, plus: [0.01] });
add(30042, 'Shield_Count_Remover', [0.5], { attackDistance: 400 });
add(30051, 'Attack', [1.5], { attackDistance: 400, plus: [0.1], damageEffect: 16, arrowEffect: 27 });
add(30061, 'HP_Heal', [0.04], { ...ally, plus: [0.002], damageEffect: 8 });

add(500021, 'Attack', [1], { attackDistance: 400, targetPriorityValue: 2, range: 120 });

// Kinds that no fight uses
add(500011, 'Critical_Attack_notuse', [1.5, 5], { ...self, buffSkillId: 41 });
add(500012, 'Penetrate_Attack_notuse', [1.5, 5], { ...self, buffSkillId: 41 });
