/**
 * Turns thirty names into member rows, ids following list order from 1, actors cycling through 1
 * to 6.
 */
const names = [
  'Pim', 'Dot', 'Odd', 'Hazel', 'Gus', 'Tilly', 'Bo', 'Wren', 'Fitz', 'Nell', 'Ivo', 'Poppy', 'Rolf', 'Birdie', 'Milo',
  'Luna', 'Otto', 'Maeve', 'Finn', 'Greta', 'Hugo', 'Iris', 'Jun', 'Kit', 'Lou', 'Mina', 'Noor', 'Olive', 'Pax', 'Quill',
];
names.forEach((name, i) => row({ id: i + 1, name: text(name), actor: 1 + i % 6 }));
