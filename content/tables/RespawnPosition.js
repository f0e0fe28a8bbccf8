// The field is a band that lies below the middle of the screen. Monsters wander a hundred steps, so they start well inside.
const groups = {
  1: [[-420, 0], [420, -40], [-300, -200], [300, -200], [0, 30], [-460, -120], [460, -160], [120, -220]],
  2: [[320, -80]],
  3: [[-440, 50]],
  4: [[260, -20], [320, -180], [120, -200]],
};
let id = 0;
for (const [type, places] of Object.entries(groups)) {
  places.forEach(([positionX, positionY]) => row({ id: ++id, respawnPositionType: +type, positionX, positionY }));
}
