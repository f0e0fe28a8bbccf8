// The field is a band that lies below the middle of the screen. Monsters wander a hundred steps, so they start well inside. The view
// follows the hero 360 steps to either side: whom he meets farther off stands at the edge of the picture.
const groups = {
  1: [[290, -40], [-290, -200], [330, -220], [-330, -30], [-470, -140], [470, -130], [60, -245], [-60, -5]],
  2: [[180, -120]],
  3: [[-640, 10]],
  4: [[-170, -190]],
  5: [[160, -440]],
  6: [[-420, -20], [-440, -130], [-410, -245]],
};
let id = 0;
for (const [type, places] of Object.entries(groups)) {
  places.forEach(([positionX, positionY]) => row({ id: ++id, respawnPositionType: +type, positionX, positionY }));
}
