// Groups of missions: for everybody, for newcomers, for those who come back, and two of the player's own.
const pictures = ['', 'calendar', 'boots', 'heart', 'gift', 'sword', 'spell-book', 'lantern', 'candle'];
const mission = (id, name, cells) => row({
  id, order: id, name: text(name), buttonName: text(name), category: 1, conditionType: 1, location: 1, mailboxID: 21, ...icon(pictures[id]), ...cells,
});
mission(1, 'Today', { replay: 1 });
mission(2, 'First steps', { conditionType: 2, conditionValue: 14 });
mission(3, 'Welcome back', { conditionType: 3, conditionValue: 7 });
mission(4, 'Festival chores', always);
mission(5, 'A good week: strength', { stepGroup: 1, step: 1 });
mission(6, 'A good week: skill', { stepGroup: 1, step: 2 });
mission(7, 'A lantern\'s length', { category: 2, timeLimit: 72, conditionType: 5, conditionValue: 5 });
mission(8, 'Before the candle goes out', { category: 2, timeLimit: 72, conditionType: 4, conditionValue: 12 });
