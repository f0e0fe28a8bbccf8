['Tinklers', 'Thumpers', 'Thunderers', 'Wallbreakers', 'Talk of the town'].forEach((name, i) => row({
  id: i + 1, name: text(name), rewardItemType: [2, 31], rewardItemValue: [20 * (i + 1), 2 * (i + 1)], point: [2e3, 1e4, 5e4, 1e6, 1e7][i],
  mailId: 44, textGradientTop: '255,251,240', textGradientBottom: ['201,211,224', '180,240,138', '154,216,255', '201,165,255', '255,216,107'][i],
}));
