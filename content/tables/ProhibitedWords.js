// Patterns that no name may match: staff titles, then profanity.
const words = [
  'admin', 'administrator', 'moderator', 'gamemaster', '^gm', 'official', 'support', 'system', 'server',
  'brimoth', 'developer', 'f+u+c+k', 's+h+i+t', 'b[i1]tch', 'c[u]nt', 'wh[o0]re', 'n[i1]gg', 'f[a4]gg?[o0]t',
  'r[e3]t[a4]rd', 'n[a4]z[i1]', 'h[i1]tler',
];
words.forEach(value => row({ value }));
