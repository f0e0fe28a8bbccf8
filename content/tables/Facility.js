// Two earn coins, two give bonuses, two craft goods. Each has a card of its number on the town's screen.
const Profit = 1, Bonus = 2, Production = 3;
const add = (id, name, type, image, openTownLevel, facilityType) =>
  row({ id, name: text(name), type, ...picture('Town/', 'Town', image), openTownLevel, facilityType });
add(1, 'Bakery', Profit, 'bakery', 1, 1);
add(2, 'Toll bridge', Profit, 'toll-bridge', 3, 2);
add(11, 'Smithy', Bonus, 'smithy', 2, 11);
add(12, 'Bath house', Bonus, 'bath-house', 4, 12);
add(21, 'Workshop', Production, 'workshop', 2, 21);
add(22, 'Lantern maker', Production, 'lantern-maker', 5, 22);
