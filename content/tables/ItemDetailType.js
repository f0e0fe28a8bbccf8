/**
 * Writes one row per item detail type, numbered from 1 in list order.
 */
const names = [
  'Currency', 'Tickets', 'Summon tickets', 'Materials', 'Boxes',
  'Weapons', 'Armour', 'Belts', 'Rings', 'Artifacts', 'Skill books', 'Friends',
];
names.forEach((name, i) => row({ id: i + 1, itemDetailType: i + 1, name: text(name) }));
