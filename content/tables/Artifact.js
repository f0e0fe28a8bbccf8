for (const item of table('Item').filter(item => +item.id > 2100 && +item.id < 2200)) {
  const i = +item.id - 2101;
  row({
    id: +item.id, name: item.name, ...relicIcon(item.image), ...card(+item.grade),
    ...bonuses([[['gold %', 'finds %', 'experience %'][i % 3], 0.01 * (1 + Math.floor(i / 3))]]),
  });
}
