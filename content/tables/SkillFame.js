['Unheard of', 'Heard of', 'Talked about', 'Applauded', 'Encored', 'Forbidden in three towns'].forEach((name, i) =>
  row({ skillFame: i, name: text(name), ...ui(i > 0 ? 'fame-on' : 'fame-off') }));
