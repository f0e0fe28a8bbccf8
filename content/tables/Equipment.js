// Sixteen grades of twenty levels each; a grade begins where the one before ended.
const growthShare = 0.18;
const priceScale = scale(0.16 * goldUpTo(lastDepth) / 3, 16 * 20);
const factorAt = step => totalGrowth ** (growthShare * step / 16);
const slots = [[1, 1101, 'attack'], [2, 1201, 'health'], [3, 1301, 'defence']];
const utility = { 1: 'critical damage +', 2: 'healing %', 3: 'belt damage +' };
const inHand = itemId => ({ folder: 'Weapon/', sprite: table('Item').find(item => +item.id === itemId).image });

for (const [slot, firstItem, stat] of slots) {
  range(1, 17).forEach(grade => {
    const isEgo = grade === 17;
    const first = factorAt(grade - 1) + (factorAt(grade) - factorAt(grade - 1)) / 20;
    row({
      id: slot * 100 + grade, slot, slotGrade: grade, group: slot * 10 + Math.min(5, Math.ceil(grade / 4)),
      isEgoGrade: isEgo ? 1 : undefined,
      itemId: firstItem + grade - 1, needUpgradeCount: grade < 5 ? 3 : isEgo ? 0 : 2, maxLevel: 20, expandLevelType: slot,
      needItemType: Item.gold, needItemValue: price(priceScale, 320, (grade - 1) * 20 + 1),
      needItemPlusValue: (price(priceScale, 320, grade * 20) - price(priceScale, 320, (grade - 1) * 20 + 1)) / 19,
      ...bonuses([[`${stat} x`, first, (factorAt(grade) - factorAt(grade - 1)) / 20]], 'equip'),
      ...bonuses([[utility[slot], 0.002 * grade, 0.0001 * grade]]),
      ...(slot === 1 ? inHand(firstItem + grade - 1) : {}),
      altarExp: isEgo ? 0 : 5 * grade ** 2, openAltarLevel: grade > 12 ? 5 : 0, openBonusLevel: isEgo ? 3 : 0,
    });
  });
}

// Rings have no levels: enchanting makes them grow. All twenty enchants bring less than the next grade, so a new ring is never worse than
// the old one.
range(1, 8).forEach(grade => row({
  id: 400 + grade, slot: 4, slotGrade: grade, group: 40 + grade, itemId: 1400 + grade, needUpgradeCount: grade < 8 ? 3 : 0, maxLevel: 20,
  needItemPlusValue: 0, enchantType: 1,
  ...bonuses([['ring damage +', 0.2 * grade, 0.008]], 'equip'),
  ...bonuses([['experience %', 0.01 * grade, 0.001]]),
  altarExp: 20 * grade,
}));

// What each orb is good for, and a small bonus that goes with its name.
const orbs = [
  ['gold %', 0.05, 'boss dust %', 0.05], ['fire damage +', 0.05, 'lowest damage %', 0.02], ['mana x', 1.05, 'second critical chance +', 0.1],
  ['finds %', 0.05, 'tower pay %', 0.05], ['healing x', 1.1, 'rested damage %', 0.02], ['attack speed %', 0.05, 'moving defence %', 0.05],
  ['critical chance +', 0.01, 'third critical chance +', 0.2], ['ice damage +', 0.05, 'damage taken in a crowd %', -0.02],
  ['mana by time x', 1.1, 'mana by kills %', 0.1], ['healing by kills x', 1.1, 'healing by hits +', 0.0005],
  ['critical damage +', 0.05, 'highest damage %', 0.02], ['boss damage %', 0.1, 'heavy hits taken %', -0.03],
];
// Three families of four grades. The items are numbered by grade, the rows by family.
[0, 3, 6, 9, 1, 4, 7, 10, 2, 5, 8, 11].forEach((i, place) => row({
  id: 1101 + place, slot: 11, slotGrade: place + 1, group: 1101 + i % 3, itemId: 2101 + i, needUpgradeCount: i < 9 ? 4 : 0,
  maxLevel: 10, expandLevelType: 11,
  needItemType: Item.gold, needItemValue: Math.round(50 * worth(3 * i + 3)), needItemPlusValue: Math.round(50 * worth(3 * i + 3)),
  ...bonuses([
    [orbs[i][0], orbs[i][1], orbs[i][0].endsWith('x') ? 0.01 : orbs[i][1] / 10],
    [`${main[i % 3]} x`, ...growing(0.01, 12, 10)],
    [orbs[i][2], orbs[i][3], orbs[i][3] / 10],
  ]),
}));

row({ id: 9901, slot: 99, slotGrade: 1, itemId: 1501, needItemPlusValue: 0, altarExp: 50 });
row({ id: 9902, slot: 99, slotGrade: 2, itemId: 1502, needItemPlusValue: 0, altarExp: 500 });
row({ id: 9903, slot: 99, slotGrade: 3, itemId: Item.festivalLantern, needItemPlusValue: 0, altarExp: 100 });
