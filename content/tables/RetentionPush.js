// Sets up one push message with a gift of gems and skill tickets.
row({
  id: 1, enable: 1, time: 1440, messageTitleId: text('Brimoth'), messageId: text('Wick has saved you some soup.'),
  mailId: 51, remainTime: 2880, rewardType: [Item.gems, Item.skillTicket], rewardValue: [100, 5], targetLanguage: range(1, 15),
});
