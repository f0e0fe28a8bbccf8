/**
 * Writes three legend grades, whose cards start at 3 because Rare is the third item grade.
 */
const colours = ['154,216,255', '201,165,255', '255,216,107'];
['Rare', 'Epic', 'Legendary'].forEach((name, i) =>
  row({ legendGrade: i + 1, name: text(name), ...card(i + 3), battlePointValue: 20 * (i + 1), textColor: colours[i] }));
