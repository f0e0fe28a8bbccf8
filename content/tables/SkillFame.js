// Gives each fame from 0 to 5 its name and picture.
['Unheard of', 'Heard of', 'Talked about', 'Applauded', 'Encored', 'Forbidden in three towns'].forEach((name, i) =>
  row({ skillFame: i, name: text(name), ...(i > 0 ? picture('Skills/', 'Skills', `fame-${i}`, '') : ui('fame-off')) }));
