// Paid by the town itself, and built of wood.
['A well and a bench', 'Two benches', 'Nearly a village', 'A town with opinions', 'Brimoth, with street lights'].forEach((name, i) => row({
  id: i + 1, name: text(name), level: i + 1, ...picture('Town/', 'Town', `square-${i + 1}`),
  ...(i > 0 ? cost(Item.townCoin, 200 * 2 ** i, Item.wood, 20 * i) : {}),
}));
