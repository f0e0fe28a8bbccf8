// Three groups at each depth: each has two monsters of one kind and one of another.
for (const depth of range(1, lastDepth)) {
  const groups = [[0, 0, 1], [1, 1, 2], [2, 0, 2]];
  groups.forEach((members, i) => members.forEach((number, place) => row({
    id: (depth * 100) + (i * 10) + place, characterGroup: (depth * 10) + i, characterId: monster(depth, number),
    positionX: (place - 1) * 70, positionY: (place % 2) * 50,
  })));
}

for (const depth of festivalDepths) {
  range(0, 2).forEach(place => row({
    id: 600000 + depth * 100 + place, characterGroup: festivalGroup(depth), characterId: festivalMonster(depth, place),
    positionX: (place - 1) * 70, positionY: (place % 2) * 50,
  }));
}

// Ten waves that march in step
for (const wave of range(1, 10)) {
  const depth = marchDepth(wave);
  range(0, 7 + wave).forEach(place => row({
    id: 500000 + wave * 100 + place, characterGroup: 5000 + wave, characterId: monster(depth, place % 3), positionX: 0, positionY: 0,
  }));
}
