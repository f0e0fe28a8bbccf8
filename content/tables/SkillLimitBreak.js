// Writes limit breaks 1 to 4, each pointing at its own image, limit-1 to limit-4.
['First crack', 'Second crack', 'Third crack', 'No limit left'].forEach((name, i) =>
  row({ skillLimitBreak: i + 1, name: text(name), ...picture('Skills/', 'Skills', `limit-${i + 1}`, '') }));
