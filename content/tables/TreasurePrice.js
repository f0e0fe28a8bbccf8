[0, 2, 4, 6].forEach((treasureCount, i) => row({ id: i + 1, treasureCount, ...cost(1, 200 * 16 ** i) }));
