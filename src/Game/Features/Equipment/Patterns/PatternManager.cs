namespace Brimoth;

/// <summary>The player's patterns. Which of them are worn is kept by <see cref="EquipManager"/>.</summary>
public sealed class PatternManager : BonusManager<PatternManager>
{
    private readonly OrderedDictionary<long, Pattern> _data = [];
    private readonly HashSet<long> _newPatternList = [];
    private PatternInfo _patternInfo = new();

    public void Init()
    {
        _data.Clear();
        _newPatternList.Clear();
    }

    public void SetPatternInfo(PatternInfo info, bool contentsFunctionDataUpdate)
    {
        _patternInfo = info;
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }

    public PatternInfo GetePatternInfo() => _patternInfo;

    public void SetData(List<Pattern>? list, bool contentsFunctionDataUpdate)
    {
        list?.ForEach(pattern => SetData(pattern, contentsFunctionDataUpdate: false));
        UpdateContentsFunctionIf(contentsFunctionDataUpdate && list is not null);
    }

    /// <summary>A record without a row id removes its pattern.</summary>
    public void SetData(Pattern pattern, bool contentsFunctionDataUpdate)
    {
        if (pattern._designId > 0)
        {
            _data[pattern._idx] = pattern;
        }
        else
        {
            RemoveData(pattern._idx);
        }

        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
    }

    /// <summary>Stores the patterns that a battle or a sweep has brought, and marks them new.</summary>
    public void Gain(List<Pattern> patterns)
    {
        SetData(patterns, contentsFunctionDataUpdate: patterns.Count > 0);
        AddNew(patterns);
    }

    public void RemoveData(long idx)
    {
        _data.Remove(idx);
        _newPatternList.Remove(idx);
    }

    public Pattern? GetData(long idx) => _data.GetValueOrDefault(idx);

    public IReadOnlyDictionary<long, Pattern> GetList() => _data;

    /// <summary>True when any set holds the pattern.</summary>
    public bool IsEquip(long idx) => EquipManager.Instance.IsEquipAnySlot(Equip.eType.Pattern, idx);

    // ---- The set in use. A pattern's shape is the number of its place.

    public Pattern? GetWorn(int shape) => GetData(EquipManager.Instance.GetLastEquip(Equip.eType.Pattern)._equips[shape - 1]);

    /// <summary>Applies the change locally at once, then sends it.</summary>
    public void Wear(int shape, long idx)
    {
        var set = EquipManager.Instance.GetLastEquip(Equip.eType.Pattern);
        set._equips[shape - 1] = idx;
        EquipManager.Instance.SetEquip(set, contentsFunctionDataUpdate: true);
        EquipManager.Instance.RequestEquip(set);
    }

    public void TakeOff(int shape) => Wear(shape, idx: 0);

    /// <summary>The place is empty although the player owns a pattern for it.</summary>
    public bool CanFill(int shape) => GetWorn(shape) is null && _data.Values.Any(pattern => pattern.GetDesignPattern()?.shape == shape);

    /// <summary>The first such place that a pattern of the player fits, from 1; 0 for none.</summary>
    public int FindPlaceToFill() => _data.Values.Select(static pattern => pattern.GetDesignPattern()?.shape ?? 0)
        .FirstOrDefault(shape => shape > 0 && GetWorn(shape) is null);

    // ---- Capacity

    public int GetMaxCount() => PatternRules.MaxCount;

    public bool IsFull() => _data.Count >= GetMaxCount();

    public int GetReqRewardCount(int requested) => PatternRules.GetReqRewardCount(requested, GetMaxCount() - _data.Count);

    // ---- Merging

    public bool IsMergeLock(long idx) => GetData(idx) is { _isLock: true };

    /// <summary>There is a next grade, and enough material for it; worn patterns count.</summary>
    public bool IsPossibleMerge(long idx) =>
        GetData(idx) is { } main
        && main.GetDesignPattern() is { } row
        && row.FindGrade(1) is not null
        && _data.Values.Count(other => PatternRules.IsMaterial(main, other)) >= row.combineConditionCount;

    /// <summary>The first pattern of the set in use that others can raise by a grade; null for none.</summary>
    public Pattern? FindWornToMerge() => EquipManager.Instance.GetLastEquip(Equip.eType.Pattern)._equips
        .Select(GetData).FirstOrDefault(worn => worn is { _isLock: false } && IsPossibleMerge(worn._idx));

    // ---- New marks

    /// <summary>Marks the result of a merge: the first record that is not used up.</summary>
    public Pattern? NewPattern(List<Pattern> list)
    {
        var result = list.Find(static pattern => pattern._designId >= 1);
        AddNew(result);
        return result;
    }

    public void AddNew(List<Pattern>? list) => list?.ForEach(AddNew);

    public void AddNew(Pattern? pattern)
    {
        if (pattern is { _designId: >= 1 })
        {
            _newPatternList.Add(pattern._idx);
        }
    }

    public bool HasNews() => StageManager.Instance.IsOpenPattern() && (IsNew() || FindPlaceToFill() > 0);

    public bool IsNew() => _newPatternList.Count > 0;

    public bool IsNew(long idx) => _newPatternList.Contains(idx);

    public bool RemoveNew(long idx) => _newPatternList.Remove(idx);

    public void ClearNew() => _newPatternList.Clear();

    protected override void AddBonuses(List<ContentsFunctionData> list) =>
        list.AddPatterns(_data.Values, EquipManager.Instance.GetLastEquip(Equip.eType.Pattern)._equips);
}
