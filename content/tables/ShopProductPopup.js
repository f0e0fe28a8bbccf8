// Offers: one popup each day, and two when the guide has got somewhere; not on a boss's stage, where none may open. They begin at
// the level "shopProductPopupLevel".
const popup = (id, backdrops, shopId, cells) => row({
  id, order: id, backGroundFolder: 'Shop/', backGroundImage: backdrops.map(name => `offer-${name}`), shopId, showItemList: 1, ...cells,
});
popup(1, ['king', 'legend'], [9904, 9903], { openType: 1 });
popup(2, ['road'], 9905, { openType: 2, openCondition: guideTo(16) });
popup(3, ['king'], 9906, { openType: 2, openCondition: guideTo(19) });
