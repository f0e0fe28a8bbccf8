// Patterns that no name may match. Titles of staff are refused as the whole name only: "Observer" and "Badminton" are fine.
const titles = [
  'admin', 'administrator', 'moderator', 'gamemaster', 'gm', 'official', 'support', 'system', 'server', 'brimoth', 'developer',
];
row({ value: `^(?:${titles.join('|')})s?\\d*$` });

// Profanity, where a word begins: after anything but a letter, or as in "BigWord". "Kinoshita" is fine.
const wordStart = '(?:(?<!\\p{L})|(?-i:(?<=\\p{Ll})(?=\\p{Lu})))';
const words = [
  'f+u+c+k', 's+h+i+t', 'b[i1]tch', 'c[u]nt', 'wh[o0]re', 'n[i1]gg', 'f[a4]gg?[o0]t', 'r[e3]t[a4]rd', 'n[a4]z[i1]s?(?-i:(?!\\p{Ll}))',
  'h[i1]tler',
];
[...words.map(word => wordStart + word), ...koreanProfanity].forEach(value => row({ value }));
