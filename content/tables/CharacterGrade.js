// Names five grades, numbered like those in the rows of CharacterLevel.
['Beginner', 'Adventurer', 'Veteran', 'Champion', 'Immortal'].forEach((name, i) =>
  row({ id: i + 1, name: text(name), ...ui('fame-on'), levelUpPriceValue: 1 }));
