// Festival lanterns burn down with each old year.
range(2026, lastYear).forEach((year, i) => row({ id: i + 1, date: `${year}-01-01 00:00`, deleteItem: [Item.festivalLantern] }));
