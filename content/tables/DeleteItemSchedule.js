// Festival lanterns burn down with the festival.
row({ id: 1, date: always.endDate, deleteItem: [205] });
