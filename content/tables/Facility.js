// Two that earn, two that help, two that make things.
const add = (id, name, type, image, openTownLevel, facilityType) => row({ id, name: text(name), type, ...icon(`house-${image}`), openTownLevel, facilityType });
add(1, 'Bakery', 1, 'coin', 1, 1);
add(2, 'Toll bridge', 1, 'wood', 3, 2);
add(11, 'Smithy', 2, 'sword', 2, 11);
add(12, 'Bath house', 2, 'potion-red', 4, 12);
add(21, 'Workshop', 3, 'gear', 2, 21);
add(22, 'Lantern maker', 3, 'charm', 5, 22);
