// The emblems of the ranks, which promotions give.
[
  ['Candle bearer', ['attack %', 0.05]], ['Lamplighter', ['health %', 0.1], ['dodge +', 0.05]],
  ['Lantern guard', ['gold %', 0.1], ['block %', -0.99]], ['Beacon knight', ['boss damage %', 0.15], ['cool time skip +', 0.1]],
  ['Star warden', ['attack %', 0.25]],
].forEach(([name, ...effects], i) => row({
  id: 2201 + i, name: text(name), ...picture('Heroes/', 'Heroes', `rank-${i + 1}`), ...card(i + 2), ...bonuses(effects),
}));

// The trial tower gives these again and again, and each time counts.
[['Badge of strength', 'attack', 'attack %'], ['Badge of patience', 'health', 'health %'], ['Badge of shields', 'defence', 'defence %'],
  ['Badge of plenty', 'gold', 'gold %']]
  .forEach(([name, image, what], i) => row({
    id: 2401 + i, name: text(name), ...growthIcon(image), ...card(2), ...bonuses([[what, 0.02]]),
  }));

// The seals of the trials. Only the best of each trial counts.
range(1, 4).forEach(element => ['I', 'II', 'III', 'IV', 'V'].forEach((numeral, i) => {
  const name = elements[element].toLowerCase();
  row({
    id: trialSeal(element, i + 1), name: text(`${elements[element]} seal ${numeral}`), ...mapIcon(`seal-${name}-${i + 1}`), ...card(i + 1),
    ...bonuses([[`${name} damage +`, 0.05 * (i + 1)]]),
  });
}));
