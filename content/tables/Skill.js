// Numbers in the texts come from the functions: {<value,1,2>} is the second number of the first function.
const skill = (id, functions, description, cells) => row({
  id, description: text(description), skillFunctionID: functions, skillFunctionLevel: functions.map(() => 1), screenShaking: 0,
  damageCastingTime: 0, coolTime: 0, actionAnimation: 'attack', priority: 10, ...cells,
});

// Basic attacks, as fast as the attack speed allows.
const basicAttack = { condition: 1, conditionValue: 1 };
// The first value of function 11 is 1, and P0 writes it as a percentage without decimals: 100%.
skill(1, [11], 'Hits for {<value,1,1>:P0} damage.', basicAttack);
// The two functions add up on a boss: 0.9 from function 21 and 1.9 from function 22 make 2.8 times
// the attack.
skill(2, [21, 22], 'Shoots {<targetCount,1>} foes for {<value,1,1>:P0} damage, plus {<value,2,1>:P0} to bosses.', basicAttack);
skill(3, [31, 32], 'Sparks deal {<value,1,1>:P0} damage around a foe, plus {<value,2,1>:P0} to the foe.', basicAttack);
skill(4, [41, 42], 'Burns {<targetCount,1>} foes for {<value,1,1>:P0} damage and heals {<value,2,1>:P0}.', basicAttack);
skill(5, [51], 'Stabs quickly, for {<value,1,1>:P0} damage.', basicAttack);
skill(6, [61], 'Thumps for {<value,1,1>:P0} damage.', basicAttack);
skill(101, [101], 'Bumps into people for {<value,1,1>:P0} damage.', basicAttack);
skill(102, [102], 'Spits for {<value,1,1>:P0} damage.', basicAttack);
const stamp = { ...basicAttack, damageCastingTime: 0.01 };
// The wait for the foot is in the function, as its second value, so the casting time here is next
// to nothing.
skill(103, [103], 'Stamps on whoever stays in the red ring for {<value,1,1>:P0} damage.', stamp);
// The text takes its share from function 104 alone and says "each", so 105 and 106 must keep the
// same 0.28.
skill(104, [104, 105, 106], 'Stamps three times on whoever stays in the red ring, for {<value,1,1>:P0} damage each.', stamp);
// The world boss's field is one lane, on which nobody can step aside: his tricks hit and show no ring.
skill(105, [107], 'Stamps for {<value,1,1>:P0} damage.', stamp);
// Both debuffs last 5 s, but the text reads only the first, so their times must stay equal.
skill(106, [1111, 1112], 'Roars: attack and defence drop for {<value,1,2>} s.',
  { coolTimeType: 2, coolTime: 11, actionAnimation: 'attack3', priority: 1, attackEffect: [71] });
// Function 108 burns for 0.1 of the attack a second over 6 s, 0.6 in all.
skill(107, [108], 'Spits fire: {<value,1,1>:P0} damage a second for {<value,1,2>} s.',
  { coolTimeType: 2, coolTime: 18, actionAnimation: 'attack3', priority: 1, attackEffect: [77] });

// Boss skills; 111 to 117 show the effects 71 to 77. He uses each as soon as he has only so much of his health left, so that he shows
// all of them in a short fight too. Who is never wounded uses those with numbers higher by 20, which come by the clock.
const bossSkill = (id, functions, description, health, coolTime, cells) => {
  // The effect comes from the id as passed in, so 111 and its twin 131 both show 71. Cells come
  // last and can replace it, as the wards do with 78.
  const common = { coolTime, actionAnimation: 'attack2', priority: 1, attackEffect: [id - 40], ...cells };
  // Condition 4 compares health with a percentage: with 85 the skill is ready once 85% or less is
  // left.
  skill(id, functions, description, { coolTimeType: 1, condition: 4, conditionValue: health, ...common });
  // The twin needs its id free: 111 to 117 take 131 to 137 as well, and the wards from 141 on take
  // those from 161 on.
  skill(id + 20, functions, description, { coolTimeType: 2, ...common });
};
const bigMotion = { actionAnimation: 'attack3' };
// The order of the functions counts for the text: the ring's damage, 1.6, is read from the third,
// and the 5 s from the first.
bossSkill(111, [1111, 1112, 1113], 'Roars: attack and defence drop for {<value,1,2>} s, and {<value,3,1>:P0} damage to whoever stays in the red ring.',
  85, 11, bigMotion);
bossSkill(112, [1121, 1122], 'Grows a thorny shell that absorbs damage, and pricks whoever stays in the red ring for {<value,2,1>:P0} damage.',
  75, 15);
// The time is read from the second function, where it is the second value, 12. In the first it is
// the third, and the second is 0. A health of 100 lets him begin with this.
bossSkill(113, [1131, 1132, 1133, 1134],
  'Digs in: hard to push, pull, stun or freeze for {<value,2,2>} s.',
  100, 15, { priority: 0 });
bossSkill(114, [1141, 1142], 'Slow mud. Feet and arms are slower for {<value,1,2>} s.', 65, 16, bigMotion);
// Both counters give 121 as their last value, the id of the skill below that hits back.
bossSkill(115, [1151, 1152, 1153], 'Stuns for a moment, and then hits back when hit.', 55, 18);
// The resistances last 15 s and the cool time is 25 s, so there is a gap in which he can be burnt,
// poisoned or frozen as usual.
bossSkill(116, [1161, 1162, 1163, 1164], 'A thick hide against fire, poison and ice.', 45, 25);
// For an aura the time is the third value, here 6. The second aura is narrower, 180 against 250,
// and adds its 0.2 to the 0.3 near the middle.
bossSkill(117, [1171, 1172], 'A circle that hurts whoever stands in it, for {<value,1,3>} s.', 35, 18, bigMotion);
// The eighth is that of his own element.
elements.slice(1).forEach((element, i) => bossSkill(
  141 + i, [1181 + i, 1185], `Blocks all ${element.toLowerCase()} skill damage for {<value,1,2>} s.`, 60, 16, { attackEffect: [78] }));
// Its id lies between the boss skills and their twins. A change of it must also be made in
// functions 1151 and 1152.
skill(121, [1], 'Hits back for {<value,1,1>:P0} damage.', basicAttack);

// Active skills
const active = (id, functions, element, needMP, coolTime, description, cells) => skill(id, functions, description, {
  attribute: element, needMP, coolTimeType: 1, coolTime, actionAnimation: 'attack2', priority: 1, damageCastingTime: 0.35, ...cells,
});
// Both functions share a target group, so that those who are hit are also those who are pushed.
active(1001, [10011, 10012], 1, 12, 6,
  'Swings at {<targetCount,1>} foes for {<value,1,1>:P0} damage and pushes them back.',
  { attackEffect: [51] });
// At level 1, five sparks of 0.7 each make 3.5 times the attack.
active(1002, [10021, 10022], 1, 18, 9,
  'Throws {<value,1,2>} sparks for {<value,1,1>:P0} damage each and sets {<targetCount,2>} foes on fire.',
  { actionAnimation: 'attack3', attackEffect: [52], arrowEffectStartingPositionX: -70, arrowEffectStartingPositionY: 150 });
// The freezing time, 2.5 s, is in the second function. The last sentence is fixed text and follows
// no number of this skill.
active(1003, [10031, 10032], 2, 15, 8,
  'Freezes {<targetCount,1>} foes for {<value,2,1>} s and deals {<value,1,1>:P0} damage. The frozen take half damage.',
  { attackEffect: [53] });
active(1004, [10041, 10042], 2, 14, 7,
  'Shoves a row of foes aside for {<value,1,1>:P0} damage.',
  { attackEffect: [54] });
active(1005, [10051, 10052], 3, 20, 10,
  'A clap deals {<value,1,1>:P0} damage to foes within range {<range,1>} and stuns them for {<value,2,1>} s.',
  { screenShaking: 0.3, attackEffect: [55] });
// Gathering has to come first, so that the splash of the second function finds the foes close
// together.
active(1006, [10061, 10062], 4, 16, 10,
  'Pulls foes together, then hits them for {<value,2,1>:P0} damage.',
  { attackEffect: [57] });
// At level 1 that is 0.5 a second for 6 s, three times the attack in all.
active(1007, [10071], 4, 12, 8,
  'Poisons {<targetCount,1>} foes with berries: {<value,1,1>:P0} damage a second for {<value,1,2>} s.',
  { attackEffect: [59] });
// The last value of function 10081 is 50002, the skill below that picks the farthest foe. Effect
// 61 belongs to the cast, 62 to the blow.
active(1008, [10081], 4, 18, 12,
  'Jumps at the farthest foe and lands for {<value,1,1>:P0} damage.',
  { actionAnimation: 'attack3', attackEffect: [61], damageCastingTimeAttackEffect: 62 });
// At level 1, 0.15 at once and 0.02 for each of 5 s restore a quarter of the health.
active(1009, [10091, 10092, 10093, 10094], 1, 20, 14,
  'Soup! Restores {<value,1,1>:P0} health at once, then {<value,2,1>:P0} a second for {<value,2,2>} s, and a little mana.',
  { actionAnimation: 'victory', attackEffect: [63] });
// The third function adds a shield of a fixed size, which the text leaves out.
active(1010, [10101, 10102, 10103], 2, 18, 15,
  'A door blocks {<value,2,1>} hits and absorbs damage worth {<value,1,1>:P0} of your health.',
  { attackEffect: [64] });
// Only the first of the ten functions gives the text its numbers, so Attack_Buff must stay in
// front.
active(1011, [10111, 10112, 10113, 10114, 10115, 10116, 10117, 10118, 10119, 10120], 3, 25, 20,
  'For {<value,1,2>} s, a song raises attack by {<value,1,1>:P0} and improves defence, speed and skills.',
  { actionAnimation: 'victory', attackEffect: [65] });
active(1012, [10121, 10122, 10123], 3, 25, 18,
  'Your double runs rings round the foes, dealing {<value,1,1>:P0} damage a hit.',
  { actionAnimation: 'attack3', attackEffect: [66] });

// Passive skills
const passive = (id, functions, element, description, cells) =>
  skill(id, functions, description, { attribute: element, activeTiming: 1, actionAnimation: '', ...cells });
// The cool time limits quick hitters: ten hits within 5 s of the last snack bring no new one yet.
passive(2001, [20011], 4,
  'Every 10 hits, a snack restores {<value,1,1>:P0} health.',
  { condition: 2, conditionValue: 10, coolTimeType: 1, coolTime: 5 });
passive(2002, [20021], 2,
  'Below half health, gain a shield worth {<value,1,1>:P0} of your health.',
  { condition: 4, conditionValue: 50, coolTimeType: 1, coolTime: 20 });
passive(2003, [20031], 3,
  'After you take 5 hits, a spark stuns nearby foes for {<value,1,1>} s.',
  { condition: 3, conditionValue: 5, coolTimeType: 1, coolTime: 12 });
passive(2004, [20041], 1,
  'Restores {<value,1,1>:P0} mana when no foe is near.',
  { condition: 6, coolTimeType: 1, coolTime: 15 });
// The value is a factor, not an addition: 1.2 reads as 120% of normal.
passive(2005, [20051], 2,
  'After 3 hits on one foe, critical damage rises to {<value,1,1>:P0} of normal for {<value,1,2>} s.',
  { condition: 8, conditionValue: 3, coolTimeType: 1, coolTime: 10 });
// Condition 5 is the reverse of 4: it holds above the given percentage of health.
passive(2006, [20061], 1,
  'Sets nearby foes on fire for {<value,1,1>:P0} damage a second while health is above 80%.',
  { condition: 5, conditionValue: 80, coolTimeType: 1, coolTime: 10 });

// Pet skills are ready at once, and wait until there is something to do
const petSkill = (id, functions, description, coolTime) =>
  skill(id, functions, description, { activeTiming: 1, coolTimeType: 1, coolTime, actionAnimation: 'attack', attackEffect: [67] });
// The text reads the cool time from this row, so changing the last argument changes both.
petSkill(3001, [30011], 'Licks harmful effects off your hero. Cooldown {<coolTime>} s.', 12);
petSkill(3002, [30021, 30022], 'Frees your hero when stunned or frozen. Cooldown {<coolTime>} s.', 10);
petSkill(3003, [30031], 'Removes helpful effects from {<targetCount,1>} foes. Cooldown {<coolTime>} s.', 14);
// The second function takes half of the shield that counts hits; the text names only the first.
petSkill(3004, [30041, 30042], 'Chews through {<value,1,1>:P0} of a foe\'s shield. Cooldown {<coolTime>} s.', 9);
petSkill(3005, [30051], 'Says boo for {<value,1,1>:P0} of his own attack. Cooldown {<coolTime>} s.', 6);
petSkill(3006, [30061], 'Restores {<value,1,1>:P0} of your hero\'s health, just by being there. Cooldown {<coolTime>} s.', 12);

// Shown where weapon cores are tried on
skill(50000, [2], 'Hits for {<value,1,1>:P0} damage.', { attribute: 1, damageCastingTimeAttackEffect: 31 });
// The target of dashes and jumps
skill(50002, [500021], 'The farthest foe.');
// Two kinds of function that no fight uses
skill(50001, [500011, 500012], 'Not for use near people.', { coolTimeType: 2, coolTime: 999 });
