// Time zone and number units of each language. Most group digits by three; Korean, Chinese and Japanese by four.
const thousands = ["K", "M", "B", "T", "aa", "ab", "ac", "ad", "ae", "af", "ag", "ah"].map(text);
/**
 * In each list the units must rise by a factor of ten thousand, beginning with ten thousand
 * itself.
 */
const korean = ["만", "억", "조", "경", "해", "자", "양", "구", "간"].map(text);
const chinese = ["萬", "億", "兆", "京", "垓", "秭", "穰", "溝", "澗"].map(text);
const japanese = ["万", "億", "兆", "京", "垓", "秭", "穣", "溝", "澗"].map(text);
const simplified = ["万", "亿", "兆", "京", "垓", "秭", "穰", "沟", "涧"].map(text);

/**
 * The order here gives the ids, English 1 to Malaysia 17, so a language put in between renumbers
 * those after it. Offsets are text because of +5:30.
 */
const zones = {
  English: "0", French: "+1", German: "+1", Hindi: "+5:30", Indonesian: "+7", Italian: "+1", Portuguese: "-3", Russian: "+3",
  Spanish: "+1", Thai: "+7", Turkish: "+3", Vietnamese: "+7", Korean: "+9", Chinese: "+8", Chinese_Simple: "+8", Japanese: "+9",
  Malaysia: "+8",
};
const own = { Korean: korean, Chinese: chinese, Chinese_Simple: simplified, Japanese: japanese };

Object.entries(zones).forEach(([language, utc], i) => {
  // A language without an entry in own gets groups of three and the shared thousands list.
  const size = own[language] ? 4 : 3;
  row({ id: i + 1, language, utc, interstitialFilter: 0, unitNumber: 2 * size, unitMinNumber: size, unitText: own[language] ?? thousands });
});
