// Where each language's players live, more or less. Big numbers go up in thousands: K, M, B and so on.
const zones = {
  English: '0', French: '+1', German: '+1', Indonesian: '+7', Italian: '+1', Portuguese: '0', Russian: '+3', Spanish: '+1', Thai: '+7', Turkish: '+3',
  Vietnamese: '+7', Korean: '+9', Chinese: '+8', Chinese_Simple: '+8', Japanese: '+9',
};
Object.entries(zones).forEach(([language, utc], i) =>
  row({ id: i + 1, language, utc, unitNumber: [4], unitMinNumber: [1], unitText: range(55651, 55660) }));
