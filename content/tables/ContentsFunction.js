// One row for each stat, target and way to count. A number in the first place is the value, the second is what it aims at.
const seen = new Set();
// These work in one way only: where nothing is there to begin with, a share of it would stay nothing. A block of -0.99 blocks hits
// below 1 - 0.99 of the health; its text shows that rest. Some of the damage still gets through.
const special = {
  112: { way: '%', description: 'Weakens hits below {0:0.##%} health', value: '{0:0.##%}' },
  49: { way: '+' }, 53: { way: '+' }, 54: { way: '+' }, 67: { way: '+' }, 76: { way: '+' }, 78: { way: '+' }, 113: { way: '+' },
  // Of whole numbers a share would be cut
  93: { way: '+', value: '-{0:#,0.##}' }, 95: { way: '+' },
  // The skills with "isFlashing"
  121: { way: '+', description: 'Instant recast: Leap of Faith, Marching Song, Two of Me +{0:0.##%}' },
};
// These are shares themselves, of all health or mana. A bonus to one says what becomes of it.
const shares = {
  72: 'hpRegainMaxPercentage', 74: 'hpMonsterKillRegainMaxPercentage', 82: 'mpRegainMaxPercentage', 84: 'mpMonsterKillRegainMaxPercentage',
};
const shareOf = kind => table('GameConfig').find(row => row.configName === shares[kind]).configValue;
const isBetween = (kind, low, high) => kind > low && kind < high;
/** Loot, spread and what counts now and then is only ever raised by a share. */
const waysOf = kind => special[kind] ? [special[kind].way]
  : [35, 36, 50, 61, 62].includes(kind) || isBetween(kind, 102, 107) || isBetween(kind, 113, 121) ? ['%'] : ways;
const iconOf = kind => {
  if (kind === stats.health[0] || isBetween(kind, 70, 80)) {
    return 'potion-red';
  }
  if (['defence', 'damage taken', 'critical damage taken', 'heavy hits taken', 'damage taken in need', 'damage taken in a crowd',
    'moving defence', 'defence in need', 'block', 'dodge'].some(stat => stats[stat][0] === kind)) {
    return 'armour';
  }
  // Mana and skills, then drops
  return isBetween(kind, 80, 98) ? 'potion-blue' : isBetween(kind, 20, 40) ? 'coin' : 'sword';
};
/** A stat's name without its placeholders. */
const plainName = name => name
  .replace('{1} found', 'Gold found')
  .replace('{1} ', '')
  .replace(/^./, letter => letter.toUpperCase());

const valueOf = (kind, way, unit) => {
  if (special[kind]?.value) {
    return special[kind].value;
  }
  if (shares[kind] && way !== '+') {
    return `{0:${way === 'x' ? 'gain ' : ''}of ${shareOf(kind)}}`;
  }
  const sign = unit[0] === '-' ? '-' : '+';
  return way === 'x' ? '{0:gain}' : way === '%' || unit ? `${sign}{0:0.##%}` : '+{0:#,0.##}';
};

for (const [kind, name, unit = '', target = 0] of Object.values(stats)) {
  for (const way of waysOf(kind)) {
    const id = bonusId(kind, target, way);
    if (seen.has(id)) {
      continue;
    }
    seen.add(id);
    const value = valueOf(kind, way, unit);
    row({
      id,
      name: text(plainName(name)),
      functionType: kind,
      functionTargetType: target,
      formatType: ways.indexOf(way),
      description: text(special[kind]?.description ?? `${name} ${value}`),
      value: text(value),
      ...icon(iconOf(kind)),
    });
  }
}
