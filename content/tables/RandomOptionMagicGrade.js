// Names six magic grades and gives their colours as hex digits, not decimal triples.
['Fair', 'Good', 'Great', 'Superb', 'Amazing', 'Perfect'].forEach((name, i) =>
  row({ randomOptionMagicGrade: i + 1, name: text(name), textColor: ['B4F08A', '9AD8FF', 'C9A5FF', 'FFD86B', 'FF9A8B', '6FE3D3'][i] }));
