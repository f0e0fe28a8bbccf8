// Everything that comes in a series: tickets, equipment, keep marks, books, pets and pieces of heroes.
const item = (id, name, story, grade, cells) => row({
  id, type: 1, randomRewardType: 1, name: text(name), description: text(story), grade, ...card(grade), ...cells,
});

/**
 * 122 has no entry because its ticket takes the dungeon-key icon. Any other ticket id needs one,
 * or its icon name would end in "undefined".
 */
const signs = {
  121: 'crown', 123: 'scarecrow', 124: 'pattern-tile', 125: 'lantern', 126: 'compass',
  131: 'mask', 132: 'guild-banner', 133: 'trophy', 134: 'gift',
};
const tickets = {
  121: ['Boss ticket', 'Good for one win over a boss. He has agreed to three a day.'],
  122: ['Dungeon key', 'Sweeps your deepest dungeon floor for its reward. Please wipe it after use.'],
  123: ['Training ticket', 'For the Old Training Post, where people get better at standing still.'],
  124: ['Pattern ticket', 'Sweeps Marching Season for patterns. Squares to the left, diamonds to the right.'],
  125: ['Tower ticket', 'Good for one win in a tower. Valid for all stairs.'],
  126: ['Adventure ticket', 'Good for one adventure. Sandwiches not included.'],
  131: ['World boss ticket', 'Sweeps the world boss for what your rank earns. Please queue behind the catapults.'],
  132: ['Guild boss ticket', 'Good for one fight with the guild boss. Bring friends.'],
  133: ['League ticket', 'Good for one fight in the guild league. Bring better friends.'],
  134: ['Event ticket', 'Lets you into the places on the event map.'],
};
// Object.entries hands the ids over as strings, so they are turned into numbers with + wherever
// they are compared or stored.
for (const [id, [name, story]] of Object.entries(tickets)) {
  // Four adventures share one ticket, and so do the festival's worlds.
  const perDay = [126, 134].includes(+id) ? 6 : 3;
  // The day's seconds are shared out over perDay: 28800 for three a day, 14400 for six. The stack
  // maximum is the same number, so a full stack equals one day's worth, and the two have to change
  // together.
  item(+id, name, story, 2, {
    ...icon(+id === 122 ? 'dungeon-key' : `ticket-${signs[id]}`), detailType: 2,
    apType: 1, apValue: 24 * 3600 / perDay, apChargeValue: 1, apAutomaticStackMax: perDay,
  });
}

// Ids count up from Item.weaponTicket by position, so the order of this list is part of the data:
// a ticket put in the middle would shift the id of each one after it. The sign is kept apart from
// the name because the two often differ.
[
  ['weapon', 'sword', 'Stand clear of the pointy end.'],
  ['armour', 'armour', 'One size fits nearly everybody.'],
  ['belt', 'belt', 'Holds up hopes and trousers.'],
  ['ring', 'ring', 'If it\'s stuck, try soap.'],
  ['skill', 'spell-book', 'Practise outdoors first.'],
  ['artifact', 'artifact-orb', 'It was like that when we found it.'],
  ['soul stone', 'soul-stone', 'Say hello, it\'s shy.'],
  ['pet', 'pet-egg', 'It has already chosen your pillow.'],
  ['hero', 'crown', 'Heroes bring their own spoon.'],
].forEach(([what, sign, story], i) =>
  item(Item.weaponTicket + i, `${what[0].toUpperCase() + what.slice(1)} summon ticket`, `Good for one ${what} summon. ${story}`, 3,
    { ...icon(`summon-ticket-${sign}`), detailType: 3 }));

// Four sub-grades to a grade, then one piece that talks back.
const states = ['Dented', 'Plain', 'Polished', 'Splendid'];
/**
 * Runs parallel to states: both are read with i % 4, so a story belongs to the state at the same
 * position.
 */
const lines = [
  'It has seen better days, and told everybody.', 'Does what it says.', 'You can see your face in it. Sorry.',
  'Too good to drop. Don\'t drop it.',
];
/**
 * The drawing's name comes from the words of the item, so "full armour Splendid" becomes
 * "full-armour-splendid". Renaming a piece also changes the drawing it asks for.
 */
const drawing = name => gearIcon(name.toLowerCase().replaceAll(' ', '-'));
// A split gives back one copy fewer than went in: it fills gaps in the collection, and never pays.
const splits = (into, copies) => ({ sellItemType: into, sellItemValue: copies - 1 });
/**
 * Each entry holds the first id, the detailType, four base names for grades 1 to 4, and then the
 * name and story of the grade 5 piece. A series takes seventeen ids in a row, such as 1101 to
 * 1117.
 */
const series = [
  [1101, 6, ['dagger', 'sword', 'axe', 'staff'], 'Chatterblade', 'It gives advice. Some of it is about fighting.'],
  [1201, 7, ['boots', 'helmet', 'breastplate', 'full armour'], 'Grumblemail', 'Complains at every hit, so that you don\'t have to.'],
  [1301, 8, ['rope belt', 'leather belt', 'iron belt', 'royal belt'], 'Snugglebuckle', 'Holds on tight. Very tight. It gets lonely.'],
];
for (const [first, detailType, names, ego, story] of series) {
  range(0, 15).forEach(i => {
    // Four steps make a grade. With i = 6 in the first series this gives grade 2 and sub-grade 3:
    // the Polished sword, id 1107.
    const grade = 1 + Math.floor(i / 4);
    // Each piece splits into the one an id below it, and the lowest has nothing to split into.
    // Steps 1 to 4 count three copies and give back two; later steps count two and give back one.
    // So the Dented sword, 1105, gives two Splendid daggers, 1104.
    item(first + i, `${states[i % 4]} ${names[grade - 1]}`, lines[i % 4], grade, {
      ...drawing(`${names[grade - 1]} ${states[i % 4]}`), detailType, subGrade: 1 + i % 4,
      ...(i > 0 ? splits(first + i - 1, i < 5 ? 3 : 2) : {}),
    });
  });
  // The talking piece sits right after the sixteen steps and splits into a single copy of the last
  // of them, the Splendid one of grade 4.
  item(first + 16, ego, story, 5, { ...drawing(ego), detailType, subGrade: 4, ...splits(first + 15, 2) });
}

/**
 * Endings of the drawing names, in the same order as the rings below.
 */
const rings = ['curtain', 'copper', 'silver', 'gold', 'fox', 'owl', 'dragon', 'rings'];
// Two rings make a grade, and their sub-grades are 1 and 4 with nothing between. The Gold ring, i
// = 3, is id 1404 with grade 2 and sub-grade 4, and splits into two of 1403.
[
  ['Curtain ring', 'From a curtain. The curtain never recovered.'],
  ['Copper ring', 'Turns your finger green. Green is lucky.'],
  ['Silver ring', 'Werewolves ask you to take it off. Politely.'],
  ['Gold ring', 'This is not a proposal. It only looks like one.'],
  ['Ring of the fox', 'Yesterday it was on somebody else\'s finger.'],
  ['Ring of the owl', 'Who? You. Who? You.'],
  ['Ring of the dragon', 'Made for the little claw of a big dragon.'],
  ['Ring of rings', 'It wears a smaller ring. We didn\'t look further.'],
].forEach(([name, story], i) => item(1401 + i, name, story, 1 + Math.floor(i / 2), {
  ...gearIcon(`ring-${rings[i]}`), detailType: 9, subGrade: 1 + i % 2 * 3, ...(i > 0 ? splits(1400 + i, 3) : {}),
}));
// The offerings keep the default type 1. Soul stones and keep marks share detailType 4 but set
// another type, so detailType alone does not tell them apart.
item(1501, 'Festival candle end', 'An offering for the altar. It likes them; nobody asked why.', 3, {
  ...icon('candle-end'), detailType: 4,
});
item(1502, 'Festival crown', 'An offering for the altar. Paper, but proud.', 4, { ...icon('paper-crown'), detailType: 4 });

const orbs = ['tuesdays', 'fires', 'echoes', 'socks', 'breaths', 'steps', 'guesses', 'weather', 'naps', 'helpings', 'corners', 'brimoth'];
// Three orbs make a grade, and a split goes three ids back, to the same place in the grade below.
// The Orb of loud steps, 2106, gives three of 2103, the Orb of echoes. The first three orbs have
// no split.
[
  ['Orb of Tuesdays', 'Gold comes in on Tuesdays. Nobody knows why.'],
  ['Orb of small fires', 'Just big enough for toast.'],
  ['Orb of echoes', 'Whatever you say, it says. Say something nice.'],
  ['Orb of lost socks', 'Knows where things are. Won\'t say about the socks.'],
  ['Orb of deep breaths', 'In. Out. Better already.'],
  ['Orb of loud steps', 'You are not faster. Everybody just gets out of the way.'],
  ['Orb of good guesses', 'Think of a number. That one.'],
  ['Orb of bad weather', 'It snows inside. Please don\'t open the window.'],
  ['Orb of long naps', 'Ten minutes more. It always says that.'],
  ['Orb of second helpings', 'There is always some left in the pot.'],
  ['Orb of sharp corners', 'A round thing with corners. It worked hard for them.'],
  ['Orb of Brimoth', 'Brimoth looks smaller in it. That helps.'],
].forEach(([name, story], i) => item(2101 + i, name, story, 1 + Math.floor(i / 3), {
  ...relicIcon(`orb-${orbs[i]}`), detailType: 10, ...(i > 2 ? splits(2101 + i - 3, 4) : {}),
}));

// The type given here replaces the default 1, because item spreads these cells last.
[
  ['Sleepy', 'Wakes up when it is needed. Usually.'],
  ['Curious', 'Wants to know what is in your other pocket.'],
  ['Cheerful', 'Hums. Doesn\'t know many songs.'],
  ['Proud', 'Has been told that it shines. Would like to hear it again.'],
  ['Radiant', 'You won\'t need a lamp at night. Or sleep.'],
].forEach(([name, story], i) =>
  item(3001 + i, `${name} soul stone`, story, i + 1, { ...growthIcon(`soul-${name.toLowerCase()}`), type: 3, detailType: 4 }));

// The position plus one is the mark's number, used both for its id and for the search in
// marksFoundAt, so reordering the list would change where a mark is found. The search runs upwards
// from depth 1, so stageLink is the shallowest depth that has the mark. The Star in a jar, eighth
// in the list, gets grade 4 and sells for 3 cloth.
[
  ['Wolf\'s milk tooth', 'fang', 'He has bigger ones now.'],
  ['Daily apple', 'apple', 'Keeps nearly everybody away, if thrown well.'],
  ['Stubborn shell', 'shell', 'Hold it to your ear. It says no.'],
  ['Lucky pig', 'piggy', 'Rattles when it is happy.'],
  ['Black arrowhead', 'arrowhead', 'Always finds the spot that hurts.'],
  ['Dragon scale', 'scale', 'Fell off by itself. Honestly.'],
  ['Grandma\'s glasses', 'spectacles', 'They have seen it all before.'],
  ['Star in a jar', 'star', 'There are holes in the lid, so that it can twinkle.'],
].forEach(([name, image, story], i) =>
  item(markItem(i + 1), name, story, 2 + Math.floor(i / 3), {
    ...relicIcon(`mark-${image}`), type: 2, detailType: 4,
    stageLink: range(1, lastDepth).find(depth => marksFoundAt(depth).includes(i + 1)),
    // What is left over is worth as much on every day: gold would soon be nothing.
    sellItemType: Item.cloth, sellItemValue: 1 + Math.floor(i / 3),
  }));

for (const pet of pets) {
  // Pets 1 and 2 get grade 2, pets 3 and 4 grade 3, and so on; ids up to 8 stay within grade 5.
  item(3100 + pet.id, pet.name, pet.story, 1 + Math.floor((pet.id + 1) / 2),
    { ...portrait(pet.name), detailType: 12, sellItemType: Item.redStone, sellItemValue: 4 });
}

// The grades of skills begin at fine, those of items at common.
for (const skill of table('CharacterSkill')) {
  // The + before id and skillGrade matters if the table holds text: 5000 + '12' would join into
  // '500012'. A skill of grade 1 makes a book of grade 2 that sells for 25, as the price follows
  // the skill's own grade. The book's image is the skill's with its prefix swapped.
  item(5000 + +skill.id, `Book: ${skill.name.slice(1)}`, 'Teaches its skill. Read it slowly, and not near curtains.', +skill.skillGrade + 1,
    { ...growthIcon(skill.image.replace('skill-', 'book-')), detailType: 11, skillDescription: +skill.id,
      sellItemType: Item.skillEssence, sellItemValue: 25 * skill.skillGrade });
}

for (const hero of heroes) {
  // Heroes 1 and 2 have keepsakes of grade 3, heroes 3 to 5 of grade 4, and the cap holds later
  // ones at 5. useFunctionValue carries the hero's own id, since the item's id comes from
  // keepsake. Pets share detailType 12, but type 2 sets keepsakes apart.
  item(keepsake(hero.id), `${hero.name}'s keepsake`, hero.story, Math.min(5, 3 + Math.floor(hero.id / 3)), {
    ...portrait(hero.figure), type: 2, detailType: 12, useFunctionType: 1, useFunctionValue: hero.id, useFunctionCondition: 10, sellItemType: Item.redStone, sellItemValue: 6,
  });
}
