// Training costs gold and grows with the world; power-ups share the points of the team levels.
const Training = 1, PowerUp = 2, CheapTraining = 3, ManaTraining = 4;
/**
 * By default type also picks the price curve in UpgradeLevel.js; cells come last in the row, so
 * they can change that.
 */
const add = (id, type, name, image, what, value, gain, cells) => {
  // For 'attack +' the slice drops the space and the sign, leaving the key 'attack'; an unknown
  // key throws here. The sign goes to bonusId.
  const [kind, , , target = 0, condition = 0] = stats[what.slice(0, -2)];
  const bonus = bonusId(kind, target, what.slice(-1));
  // The description comes from ContentsFunction, so a bonus without a row there stops the build.
  row({
    id, name: text(name), ...growthIcon(image), ...growthIcon(image, 'mini'), type, order: id,
    description: table('ContentsFunction').find(row => +row.id === bonus).value,
    contentsFunctionType: bonus, contentsFunctionCondition: condition,
    contentsFunctionValue: value, contentsFunctionPlusValue: gain, levelupType: type, priceMultiplyValue: 1, ...cells,
  });
};
add(1, Training, 'Attack', 'attack', 'attack +', 0, 20 * statUnit);
add(2, Training, 'Health', 'health', 'health +', 0, 300 * statUnit);
add(3, Training, 'Defence', 'defence', 'defence +', 0, 7 * statUnit);
// Still of type Training, but on curve 4, whose multiplyValue is at least 0.05 at level 1: of a
// gain of 20, that is 1 mana.
add(4, Training, 'Mana for skills', 'mana', 'mana +', 0, 20, { needUpgrade: [1, 10], levelupType: ManaTraining });
add(5, Training, 'Critical damage', 'critical', 'critical damage +', 0, 0.05, { needUpgrade: [1, 20], levelupType: CheapTraining });
add(6, Training, 'Healing per kill', 'feast', 'healing by kills %', 0, 0.05, { needUpgrade: [2, 20], levelupType: CheapTraining });
// Curve 2 has multiplyValue equal to the level, so these gains are per level.
add(11, PowerUp, 'Gold found', 'gold', 'gold %', 0, 0.01);
add(12, PowerUp, 'Experience', 'experience', 'experience %', 0, 0.01);
add(13, PowerUp, 'Critical chance', 'aim', 'critical chance +', 0, 0.002);
add(14, PowerUp, 'Skill damage', 'magic', 'skill damage +', 0, 0.01, { needCharacterLevel: 10 });
add(15, PowerUp, 'Damage to monsters', 'monster', 'monster damage %', 0, 0.01, { needCharacterLevel: 15 });
add(16, PowerUp, 'Damage to bosses', 'boss', 'boss damage %', 0, 0.01, { needCharacterLevel: 20, hidden: 1 });
