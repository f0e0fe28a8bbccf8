// Two effect types, one for attack and one for health, both with open condition 3.
row({ randomOptionHaveEffectType: 1, ...bonuses([['attack %', 0.05]]), openCondition: 3 });
row({ randomOptionHaveEffectType: 2, ...bonuses([['health %', 0.05]]), openCondition: 3 });
