// Groups of missions: for everybody, for newcomers, for those who come back, and two of the player's own.
const All = 1, NewUser = 2, ReturnUser = 3, Stage = 4, Level = 5;
/**
 * Indexed by mission id. The first entry is empty because ids start at 1, and a new mission needs
 * its picture added here.
 */
const pictures = ['', 'calendar', 'boots', 'heart', 'festival-coin', 'sword', 'spell-book', 'lantern', 'candle'];
const mission = (id, name, cells) => row({
  id, order: id, name: text(name), buttonName: text(name), category: 1, conditionType: All, location: 1, mailboxID: 21,
  ...icon(pictures[id]), ...cells,
});
/**
 * Shared by the two missions that make up one weekly chain; only their step differs.
 */
const week = { order: 70, buttonName: text('A good week'), stepGroup: 1, weekly: 1 };
// The given cells are spread last, so this order replaces the default, which is the id.
mission(1, 'Today', { order: 80, replay: 1 });
mission(2, 'First steps', { order: 90, conditionType: NewUser, conditionValue: 14 });
mission(3, 'Welcome back', { order: 95, conditionType: ReturnUser, conditionValue: 7 });
mission(4, 'Festival chores', { ...always, order: 45, buttonName: text('Chores') });
mission(5, 'A good week: strength', { ...week, step: 1 });
mission(6, 'A good week: skill', { ...week, step: 2 });
// This one and the next differ from the rest by their category and time limit, and depend on
// stages 11 and 12.
mission(7, 'A lantern\'s length', { category: 2, timeLimit: 72, conditionType: Stage, conditionValue: 11 });
mission(8, 'Before the candle goes out', { category: 2, timeLimit: 72, conditionType: Stage, conditionValue: 12 });
