// Offers: one each day, and two when the guide has got somewhere.
const popup = (id, place, shopId, cells) => row({
  id, order: id, backGroundFolder: 'Battle/Background/', backGroundImage: `${place}-far`, shopId, showItemList: 1, ...cells,
});
popup(1, 'dusk-meadow', 9903, { openType: 1 });
popup(2, 'deep-forest', 9901, { openType: 2, openCondition: guideTo(3) });
popup(3, 'castle-hall', 9902, { openType: 2, openCondition: guideTo(6) });
