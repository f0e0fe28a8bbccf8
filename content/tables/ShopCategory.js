// The shop's tabs, and the shelves in them. What comes in spans of team levels shows the one that fits.
const tab = (id, group, order, name, image, subName, value, cells) => row({
  id, type: 1, group, order, name: text(name), subGroup: 1, subName: text(subName), ...icon(image), value: value.flat(), ...cells,
});

// The result of spanIds is an array of its own, which tab flattens by one level, so it stands here
// without being spread.
tab(1, 1, 1, 'Today', 'sun', 'Every day', [1001, 1002, 5011, 5012, 5013, spanIds(1003), spanIds(1004), 1005]);
tab(2, 2, 2, 'Gems', 'gem', 'Gems', [2001, 2004, 2002, 2005, 2006, spanIds(2003)]);
tab(3, 3, 3, 'Materials', 'skill-dust', 'For skills and more', [spanIds(3001), 3002, spanIds(3003), 3004, 3005, 3006]);
// Shares group 3 with the tab above, as its second shelf. The cells are spread last, so this
// subGroup replaces the 1 that tab sets.
tab(31, 3, 3, 'Materials', 'skill-dust', 'We buy what you can spare', range(3101, 3120), { subGroup: 2, subOrder: 2 });
tab(4, 4, 4, 'Tickets', 'ticket', 'Entry tickets', range(4001, 4004), { subOrder: 2 });
// Here subOrder runs against subGroup: this second shelf has 1, and the entry tickets above have
// 2.
tab(41, 4, 4, 'Tickets', 'ticket', 'Summons', [4007, 4005, 4006], { subGroup: 2, subOrder: 1 });
tab(5, 5, 5, 'Packages', 'gift', 'Things that last', [5001, 5008, 5005, 5007, 5006, 5004, 5002, 5003, 5021, 5022, 5023], { soldoutType: 1 });
tab(16, 6, 6, 'Market', 'town-coin', 'For town coins', [6001, 6004, 6002, 6005, 6006, 6003, ...range(6011, 6016)]);
tab(17, 7, 7, 'Festival', 'festival-coin', 'For festival coins', range(7001, 7007), { openWorld: [301, 302, 303] });
tab(9, 9, 9, 'Guild', 'guild-banner', 'From the guild hall', [spanIds(9001), spanIds(9003), 9002, 9004, 9005, 9006]);
