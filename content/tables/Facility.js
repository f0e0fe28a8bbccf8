// Two that earn, two that help, two that make things. Each has a card of its number on the town's screen.
const add = (id, name, type, image, openTownLevel, facilityType) =>
  row({ id, name: text(name), type, ...picture('Town/', 'Town', image), openTownLevel, facilityType });
add(1, 'Bakery', 1, 'bakery', 1, 1);
add(2, 'Toll bridge', 1, 'toll-bridge', 3, 2);
add(11, 'Smithy', 2, 'smithy', 2, 11);
add(12, 'Bath house', 2, 'bath-house', 4, 12);
add(21, 'Workshop', 3, 'workshop', 2, 21);
add(22, 'Lantern maker', 3, 'lantern-maker', 5, 22);
