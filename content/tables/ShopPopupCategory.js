const tab = (id, order, name, image, subName, value, cells) => row({
  id, type: 1, popupGroup: 1, group: id, subGroup: 1, order, name: text(name), subName: text(subName), ...picture('Icon/', 'Items', image),
  value, ...cells,
});

tab(102, 1, 'Wares', 'boots', 'From far away', [...range(9801, 9806), ...spanIds(9807), 9808, 9809]);

// From the 22nd to the end of each month. Each is a group of its own, so that it gets its red dot.
range(1, (lastYear - 2026) * 12).forEach(month => tab(1000 + month, 2, 'Clearance', 'hourglass', 'Before he moves on', range(9811, 9816), {
  startDate: dateIn(month, 22), endDate: dateIn(month + 1, 1),
}));
