// Festival lanterns burn down with each old year, also on a machine whose clock has lost its date.
range(1971, lastYear).forEach((year, i) => row({ id: i + 1, date: `${year}-01-01 00:00`, deleteItem: [Item.festivalLantern] }));
