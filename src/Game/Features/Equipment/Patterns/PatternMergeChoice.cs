namespace Brimoth;

/// <summary>The selection for a merge: the main pattern, which gains a grade, and the materials that it consumes.</summary>
public sealed class PatternMergeChoice
{
    private readonly List<Pattern> _materials = [];

    public Pattern? Main { get; private set; }

    /// <summary>In the order in which they were chosen.</summary>
    public IReadOnlyList<Pattern> Materials => _materials;

    public int NeededCount => Main?.GetDesignPattern()?.combineConditionCount ?? 0;

    public bool IsReady => Main is not null && _materials.Count >= NeededCount;

    /// <summary>What can be chosen next: any unlocked pattern as the main one, and after that what fits it and stands in no set.</summary>
    public IEnumerable<Pattern> Candidates => PatternManager.Instance.GetList().Values.Where(pattern => Main is null
        ? !pattern._isLock
        : PatternRules.IsMaterial(Main, pattern) && !PatternManager.Instance.IsEquip(pattern._idx) && !_materials.Contains(pattern));

    /// <param name="main">Null clears the choice.</param>
    public void SetMain(Pattern? main)
    {
        Main = main;
        _materials.Clear();
    }

    public void AddMaterial(Pattern material) => _materials.Add(material);

    public void RemoveMaterialAt(int index) => _materials.RemoveAt(index);

    /// <summary>Selects the weakest candidates as materials.</summary>
    public void SelectAutoMaterial() => _materials.AddRange(
        [.. Candidates.OrderBy(pattern => (pattern.GetDesignPattern()?.grade, pattern._level, pattern._designId)).Take(NeededCount)]);
}
