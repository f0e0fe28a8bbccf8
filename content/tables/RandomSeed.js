// Server and client draw the same numbers by position. Each number comes once, so that over all positions every chance is exact.
const values = range(1, 10000);
for (const id of range(1, 10000)) {
  const [value] = values.splice(random(values.length), 1);
  row({ id, value });
}
