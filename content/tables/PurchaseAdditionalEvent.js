row({
  id: 1, eventStartDate: day(-1), eventEndDate: day(30), eventDescription: text('Twice the gems, for no reason at all.'), eventLabel: 'Event',
  targetItemId: [2, 12], shopIdWhitelist: [2001, 2002],
});
