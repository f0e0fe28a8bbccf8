// Patterns that the chat masks: profanity, then links.
const words = [
  'f+u+c+k\\w*', 's+h+i+t\\w*', 'b[i1]tch\\w*', 'c[u]nt\\w*', 'wh[o0]re\\w*', 'n[i1]gg\\w*', 'f[a4]gg?[o0]t\\w*', 'r[e3]t[a4]rd\\w*',
  'https?://\\S+', 'www\\.\\S+',
];
// Whoever writes Korean shortens it to its first letters.
const short = ['ㅅ_?ㅂ', 'ㅂ_?ㅅ', 'ㅈ_?ㄹ'].map(word => `(?<![ㄱ-ㅎ])${word.replace('_', '\\d')}(?![ㄱ-ㅎ])`);
[...words, ...koreanProfanity, ...short].forEach(value => row({ value }));
