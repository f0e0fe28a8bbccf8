// Names the four sub-grades, numbered 1 to 4 in list order.
['I', 'II', 'III', 'IV'].forEach((name, i) => row({ itemSubGrade: i + 1, name: text(name) }));
