row({
  id: 1, eventStartDate: always.startDate, eventEndDate: always.endDate, eventDescription: text('Twice the gems, for no reason at all.'), eventLabel: 'Event',
  targetItemId: [2, 12], shopIdWhitelist: [2001, 2002],
});
