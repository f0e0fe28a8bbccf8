row({
  id: 1, folder: 'Battle/Background/', sprite: 'dusk-meadow-far', eventStartDate: always.startDate, eventEndDate: always.endDate,
  rewardItemType: [2, 21, 141, 26, 145, 31, 2], rewardItemValue: [100, 100, 5, 100, 5, 10, 500],
  mailId: 13, shopPopupButtonId: 1, value: range(8001, 8007), name: text('A week of wonders'),
});
