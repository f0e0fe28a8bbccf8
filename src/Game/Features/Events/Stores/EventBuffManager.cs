namespace Brimoth;

/// <summary>Says which timed buffs run, and what they add to a value. No answer carries buff groups, so in play there are none.</summary>
public sealed class EventBuffManager : Manager<EventBuffManager>
{
    private static readonly EventBuff.Type[] BattleStats =
    [
        EventBuff.Type.battle_stat_hp_up, EventBuff.Type.battle_stat_attack_up, EventBuff.Type.battle_stat_defence_up,
        EventBuff.Type.battle_stat_attack_speed_up, EventBuff.Type.battle_stat_move_speed_up,
    ];

    public readonly List<EventBuffGroup> _eventBuffGroupList = [];

    public static bool IsCharacterBuff(EventBuff.Type buffType, int characterId, int characterLevel) =>
        Instance.GetValue(short.MaxValue, buffType, new() { _characterId = characterId, _characterLevel = characterLevel }) > 0;

    /// <summary>The groups that run now, in the order in which they are shown.</summary>
    /// <param name="typeList">Only groups with a buff of one of these types; null for all.</param>
    /// <param name="checkInvisible">Leaves out those that the player is not told of.</param>
    public List<EventBuffGroup> GetClientBuffGroupList(IReadOnlyCollection<EventBuff.Type>? typeList, bool checkInvisible)
    {
        var now = Util.GetCurrentTime();
        return
        [
            .. _eventBuffGroupList
                .Where(group => !(checkInvisible && group._isInvisible))
                .Where(group => group.IsDayOfWeek(now) && group._startTime <= now && now <= group._endTime)
                .Where(group => typeList is null || group._clientBuffList.Exists(buff => typeList.Contains(buff._type)))
                .OrderByDescending(group => group._orderNumber),
        ];
    }

    /// <summary>What the running buffs of a type add to a value, in whole units.</summary>
    /// <param name="party">A group that is limited to heroes counts once for each of them in it.</param>
    public long GetValue(decimal baseValue, EventBuff.Type type, EventBuffUserValue userValue, IReadOnlyList<Character>? party = null)
    {
        var factor = GetClientBuffGroupList([type], checkInvisible: false)
            .Sum(group => Subjects(group, userValue, party).Sum(subject => Factor(group, type, subject)));
        return (long)Math.Max(0, baseValue * factor);
    }

    /// <summary>A running buff makes the hero stronger, or his next level cheaper.</summary>
    public bool Favours(Character hero) => _eventBuffGroupList.Count > 0
        && (BattleStats.Any(stat => IsCharacterBuff(stat, hero._designId, hero._level)) || IsNextLevelCheaper(hero));

    private bool IsNextLevelCheaper(Character hero)
    {
        var next = hero.Copy();
        next._level++;
        var priceFactor = hero.GetDesignCharacterGrade()?._levelUpPriceValue ?? 0;
        return next.GetDesignCharacterLevel() is { } row && row._needItem.Any(need => GetDiscount(need.Key, need.Value, row._level) > 0);

        long GetDiscount(int itemId, double basePrice, int level) => GetValue(
            Num.ToLong(priceFactor * basePrice),
            EventBuff.Type.character_levelUp_price_down,
            new() { _itemId = itemId, _characterId = hero._designId, _characterLevel = level });
    }

    private static decimal Factor(EventBuffGroup group, EventBuff.Type type, EventBuffUserValue subject) =>
        group._clientBuffList.Where(buff => buff._type == type && buff.CheckCondition(subject)).Sum(buff => Math.Max(0, buff.GetValue()));

    private static IEnumerable<EventBuffUserValue> Subjects(EventBuffGroup group, EventBuffUserValue asked, IReadOnlyList<Character>? party)
    {
        if (group._characterConditionList.Count == 0)
        {
            return [asked];
        }

        var heroes = party?.Select(hero => asked with { _characterId = hero._designId, _characterLevel = hero._level }) ?? [asked];
        return heroes.Where(hero => group._characterConditionList.Contains(hero._characterId));
    }
}
