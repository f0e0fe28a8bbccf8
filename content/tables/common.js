// Read before every recipe. The whole world grows from these few numbers.
const g = 1.20;            // monsters, from one depth to the next
const p = 1.15;            // prices follow strength by this power
const S = 48;              // the last depth
const G = g ** (S - 1);    // growth over the whole game
const firstStage = 120;    // seconds for the first stage
const secondsPerKill = 2;

/** Strength of a monster at a depth, 1 at the first. */
const strength = depth => g ** (depth - 1);

/** Kills that a player needs at a depth: stages take a little longer each time. */
const kills = depth => firstStage / secondsPerKill * strength(depth) ** (p - 1);

/** Factor of a track of N levels with the share w of all growth, at a level. */
const growth = (w, N, level) => G ** (w * level / N);

/** Price of that level; c is the price scale of the track. */
const price = (c, N, level) => Math.max(1, Math.round(c * G ** (p * level / N)));

const range = (from, to) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
const sum = (from, to, f) => range(from, to).reduce((all, n) => all + f(n), 0);
