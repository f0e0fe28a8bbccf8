// Festival lanterns burn down with the festival.
row({ id: 1, date: day(91), deleteItem: [205] });
