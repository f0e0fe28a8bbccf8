// A function does one thing to whom it finds. Numbers at level 1, then what each level adds.
const types = {
  Attack: 1, Multiple_Attack: 3, Burn: 5, Poison: 6, KnockBack: 11, Stun: 12, Freeze: 13, Gather: 14, KnockBack_Axis: 15,
  Shield_HP: 21, Shield_Count: 22, Shield_Percent: 23, Reflect: 24, Attack_Buff: 25, Defence_Buff: 26, HP_Buff: 27, MoveSpeed_Buff: 28,
  AttackSpeed_Buff: 29, Reflect_Rate: 30, Reflect_Buff: 31, Use_MP_Buff: 32, Skill_GlobalCoolTime_Buff: 33, Critical_Damage_Buff: 34,
  Skill_OffsetValue_Buff: 35, Skill_CoolTime_Buff: 36, CounterAttack: 37, CounterAttack2: 38, HP_Heal: 41, MP_Heal: 42, HP_Dot_Heal: 43,
  MP_Dot_Heal: 44, Dash: 51, JumpDash: 52, Summon_Reflect_Buff: 71, Summon_Dash: 72, Summon_Reflect_Buff_NotMove: 73,
};
const Enemy = 1, Own = 4;
const f = (skillFunctionId, type, value, { plus = [], team = Enemy, ...cells } = {}) => row({
  skillFunctionId, functionType: types[type] ?? type, value, plusValue: value.map((_, i) => plus[i] ?? 0),
  contentsFunctionPlusValue: value.map((_, i) => plus[i] ?? 0),
  targetTeam: team, targetCount: 1, plusAttackDistance: 0, plusRange: 0, targetPriorityValue: 1, arrowEffect: -1, ...cells,
});
const mine = { team: Own };

// Blows: the first is struck, the second flies; both look as the figure has it
f(1, 'Attack', [1]);
f(2, 'Attack', [1], { arrowEffect: 0 });
// Monsters come a dozen at a time, so each strikes with a part of its attack.
f(101, 'Attack', [0.42]);
f(102, 'Attack', [0.38], { arrowEffect: 0 });
f(103, 'Attack', [0.58], { damageEffect: 3, range: 150 });

// Bosses
f(1111, 225, [-0.2, 5], { buffSkillId: 21, targetCount: 5, attackDistance: 400 });
f(1112, 226, [-0.2, 5], { buffSkillId: 22, targetCount: 5, attackDistance: 400 });
f(1121, 'Reflect', [0.1, 5, 300], mine);
f(1122, 'Reflect_Rate', [0.1, 5, 300], mine);
f(1131, 111, [-0.8, 0, 8], mine);
f(1132, 112, [-0.8, 8], { ...mine, buffSkillId: 11 });
f(1133, 114, [-0.8, 0, 8], mine);
f(1141, 228, [-0.3, 5], { buffSkillId: 23, targetCount: 5, attackDistance: 400 });
f(1142, 229, [-0.2, 5], { buffSkillId: 24, targetCount: 5, attackDistance: 400 });
f(1151, 'CounterAttack', [1, 6, 300, 121], mine);
f(1152, 'CounterAttack2', [0.5, 6, 300, 121], mine);
f(1161, 105, [-0.5, 15], { ...mine, buffSkillId: 11 });
f(1162, 106, [-0.5, 15], { ...mine, buffSkillId: 11 });
f(1163, 113, [-0.8, 15], { ...mine, buffSkillId: 11 });
f(1164, 104, [-0.5, 15], { ...mine, buffSkillId: 11 });
f(1171, 'Reflect_Buff', [0.3, 1, 6, 39], { ...mine, range: 250, damageEffect: 43 });
f(1172, 231, [0.2, 1, 6, 39], { ...mine, range: 180, damageEffect: 43 });
f(1181, 110, [1, 5], mine);
f(1182, 121, [8], mine);

// Hero skills
const reach = { attackDistance: 350 };
f(10011, 'Attack', [2.5], { plus: [0.05], targetCount: 3, ...reach, damageEffect: 4, targetGroup: 1 });
f(10012, 'KnockBack', [120, 0.3], { targetCount: 3, ...reach, targetGroup: 1 });
f(10021, 'Multiple_Attack', [0.7, 5, 0.12], { plus: [0.02], ...reach, range: 90, damageEffect: 41, arrowEffect: 25, targetGroup: 1 });
f(10022, 'Burn', [0.3, 3, 1], { plus: [0.01], targetCount: 3, ...reach, buffSkillId: 31 });
f(10031, 'Attack', [2], { plus: [0.04], targetCount: 4, ...reach, damageEffect: 5, targetGroup: 1 });
f(10032, 'Freeze', [2.5], { targetCount: 4, ...reach, targetGroup: 1 });
f(10041, 'Attack', [2.2], { plus: [0.04], targetCount: 5, ...reach, damageEffect: 42, targetGroup: 1 });
f(10042, 'KnockBack_Axis', [0, 160, 0.35, 40], { targetCount: 5, ...reach, targetGroup: 1 });
f(10051, 'Attack', [2.4], { plus: [0.05], ...reach, range: 200, damageEffect: 6, attackEnemyEffect: 56, targetGroup: 1 });
f(10052, 'Stun', [1.5], { ...reach, range: 200, targetGroup: 1 });
// No shared group here: the blow would take over the gathering's single target, and lose its splash.
f(10061, 'Gather', [260, 0.35, 1], { ...reach, attackEnemyEffect: 58 });
f(10062, 'Attack', [1.8], { plus: [0.04], ...reach, range: 260, damageEffect: 7 });
f(10071, 'Poison', [0.5, 6, 1], { plus: [0.01], targetCount: 4, ...reach, buffSkillId: 32, attackEnemyEffect: 60 });
f(10081, 'JumpDash', [3, 0.45, 120, 50002], { ...mine, plus: [0.06], range: 160, damageEffect: 13 });
f(10091, 'HP_Heal', [0.15], { ...mine, plus: [0.002], damageEffect: 8 });
f(10092, 'HP_Dot_Heal', [0.02, 5, 1], { ...mine, buffSkillId: 12 });
f(10093, 'MP_Heal', [0.05], { ...mine, damageEffect: 9 });
f(10094, 'MP_Dot_Heal', [0.01, 5, 1], { ...mine, buffSkillId: 12 });
f(10101, 'Shield_Percent', [0.2], { ...mine, plus: [0.004] });
f(10102, 'Shield_Count', [3], mine);
f(10103, 'Shield_HP', [100 * statUnit], { ...mine, plus: [20 * statUnit] });
// The first five are shares that are added, the others factors. Those on costs and cool times shrink with the level.
[['Attack_Buff', 0.2], ['Defence_Buff', 0.2], ['HP_Buff', 0.1], ['MoveSpeed_Buff', 0.2], ['AttackSpeed_Buff', 0.2], ['Use_MP_Buff', 0.8, -0.001],
  ['Skill_GlobalCoolTime_Buff', 0.8, -0.001], ['Critical_Damage_Buff', 1.1], ['Skill_OffsetValue_Buff', 1.1], ['Skill_CoolTime_Buff', 0.9, -0.001],
].forEach(([type, value, plus = 0.002], i) => f(10111 + i, type, [value, 8], { ...mine, plus: [plus, 0], buffSkillId: 41 + i }));
f(10121, 'Summon_Reflect_Buff', [10124], mine);
f(10122, 'Summon_Dash', [10125, 10126], mine);
f(10123, 'Summon_Reflect_Buff_NotMove', [10127], reach);
f(10124, 'Reflect_Buff', [0.8, 0.5, 4, 37], { ...mine, plus: [0.02], range: 160, damageEffect: 6 });
f(10125, 'Reflect_Buff', [0.5, 0.5, 3, 37], { ...mine, range: 120, damageEffect: 6 });
f(10126, 'Dash', [1, 0.35, 3, 50002], { ...mine, range: 120, damageEffect: 6 });
f(10127, 'Reflect_Buff', [0.5, 0.5, 5, 37], { ...mine, range: 160, damageEffect: 6 });

// Habits
f(20011, 'HP_Heal', [0.05], { ...mine, plus: [0.001], damageEffect: 8 });
f(20021, 'Shield_Percent', [0.15], { ...mine, plus: [0.002] });
f(20031, 'Stun', [1], { targetCount: 5, attackDistance: 200, damageEffect: 6 });
f(20041, 'MP_Heal', [0.1], { ...mine, plus: [0.001], damageEffect: 9 });
f(20051, 'Critical_Damage_Buff', [1.2, 4], { ...mine, plus: [0.005, 0], buffSkillId: 48 });
f(20061, 'Burn', [0.4, 4, 1], { plus: [0.01], targetCount: 4, ...reach, buffSkillId: 31 });

// Pets
const friend = { team: 2, attackDistance: 400 };
f(30011, 132, [], friend);
f(30021, 133, [1], friend);
f(30022, 134, [1], friend);
f(30031, 131, [], { targetCount: 3, attackDistance: 400 });
f(30041, 135, [0.5], { attackDistance: 400, plus: [0.01] });
f(30042, 136, [0.5], { attackDistance: 400 });
f(30051, 'Attack', [1.5], { attackDistance: 400, plus: [0.1], damageEffect: 5 });
f(30061, 'HP_Heal', [0.04], { ...friend, plus: [0.002], damageEffect: 8 });

f(500021, 'Attack', [1], { attackDistance: 500, targetPriorityValue: 2, range: 120 });

// On the shelf
f(500011, 2, [1.5, 5], { ...mine, buffSkillId: 41 });
f(500012, 4, [1.5, 5], { ...mine, buffSkillId: 41 });
