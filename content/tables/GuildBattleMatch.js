// Eight guilds, everybody against everybody in a week: the first stays, the others move round.
for (const day of range(0, 6)) {
  const others = range(0, 6).map(i => 2 + (i + day) % 7);
  row({ day, game1: [1, others[0]], game2: [others[1], others[6]], game3: [others[2], others[5]], game4: [others[3], others[4]] });
}
