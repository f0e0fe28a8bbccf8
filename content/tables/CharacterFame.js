// Names the five fames; colours are matched by position, so a sixth needs its own.
['Ordinary', 'Promising', 'Admired', 'Famous', 'Sung about'].forEach((name, i) => row({
  id: i + 1, name: text(name), ...ui('star', 'fameText'), ...card(i + 1, 'fameBg'),
  textColor: ['201,211,224', '180,240,138', '154,216,255', '201,165,255', '255,216,107'][i],
}));
