// Twice the gems in the second week of each month.
range(1, (lastYear - 2026) * 12).forEach(id => row({
  id, eventStartDate: dateIn(id, 8), eventEndDate: dateIn(id, 15), eventDescription: 824004, eventLabel: 'Event',
  targetItemId: [Item.gems, Item.paidGems], shopIdWhitelist: [2001, 2002, 2004, 2005, 2006],
}));
