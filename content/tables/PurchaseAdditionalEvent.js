// Twice the gems in the second week of each month.
const date = (month, day) => new Date(Date.UTC(2026, month - 1, day)).toISOString().slice(0, 10) + ' 00:00';
range(1, (lastYear - 2026) * 12).forEach(id => row({
  id, eventStartDate: date(id, 8), eventEndDate: date(id, 15), eventDescription: 824004, eventLabel: 'Event',
  targetItemId: [2, 12], shopIdWhitelist: [2001, 2002],
}));
