// Server and client draw the same numbers by position.
for (const id of range(1, 10000)) {
  row({ id, value: 1 + random(10000) });
}
