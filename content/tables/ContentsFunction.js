// One row for each stat, target and way to count. A number in the first place is the value, the second is what it aims at.
const seen = new Set();
// These work in one way only. A block of -0.99 blocks hits below 1 - 0.99 of the health; its text shows that rest.
const special = {
  112: { way: '%', description: 'Blocks hits below {0:0.##%} health', value: '{0:0.##%}' },
  113: { way: '+' },
  121: { way: '+' },
};
for (const [kind, name, unit = '', target = 0] of Object.values(stats)) {
  for (const way of special[kind] ? [special[kind].way] : ways) {
    const id = bonusId(kind, target, way);
    if (seen.has(id)) {
      continue;
    }
    seen.add(id);
    const sign = unit[0] === '-' ? '-' : '+';
    const value = special[kind]?.value ?? (way === 'x' ? 'x{0:0.###}' : way === '%' || unit ? `${sign}{0:0.##%}` : '+{0:#,0.##}');
    row({
      id,
      name: text(name.replace('{1} found', 'Gold found').replace('{1} ', '').replace(/ while.*/, ' in a crowd').replace(/^./, c => c.toUpperCase())),
      functionType: kind,
      functionTargetType: target,
      formatType: ways.indexOf(way),
      description: text(special[kind]?.description ?? `${name} ${value}`),
      value: text(value),
      ...icon(kind === 42 || kind > 70 && kind < 80 ? 'potion-red' : [43, 52, 112, 113].includes(kind) ? 'armour' : kind > 80 && kind < 98 ? 'potion-blue'
        : kind > 20 && kind < 40 ? 'coin' : 'sword'),
    });
  }
}
