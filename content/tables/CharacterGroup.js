// Three groups at each depth: a family, a mixed one, and one that came with a friend.
for (const depth of range(1, S)) {
  const groups = [[0, 0, 1], [1, 1, 2], [2, 0, 2]];
  groups.forEach((members, i) => members.forEach((number, place) => row({
    id: (depth * 100) + (i * 10) + place, characterGroup: (depth * 10) + i, characterId: monster(depth, number),
    positionX: (place - 1) * 70, positionY: (place % 2) * 50,
  })));
}
