// Names six steps of fame, counted from 0, which alone gets the unlit picture.
['A rumour', 'A story', 'A song', 'A song with verses', 'A statue', 'A statue with a bird on it'].forEach((name, i) =>
  row({ legendFame: i, name: text(name), ...ui(i > 0 ? 'fame-on' : 'fame-off') }));
