['First crack', 'Second crack', 'Third crack', 'No limit left'].forEach((name, i) => row({ skillLimitBreak: i + 1, name: text(name), ...icon('power-stone', 3 + i) }));
