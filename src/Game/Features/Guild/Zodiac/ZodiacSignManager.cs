namespace Brimoth;

/// <summary>The signs that the player has bought on the zodiac board.</summary>
public sealed class ZodiacSignManager : RecordManager<ZodiacSignManager, ZodiacSign>
{
    public void Clear() => _list.Clear();

    public void SetData(List<ZodiacSign>? list, bool contentsFunctionDataUpdate) => PutAll(list, contentsFunctionDataUpdate);

    public void SetData(ZodiacSign sign, bool contentsFunctionDataUpdate) => Put(sign, contentsFunctionDataUpdate);

    public ZodiacSign? GetData(int designId) => Find(designId);

    public bool IsGet(int designId) => _list.ContainsKey(designId);

    /// <summary>The ids of the sign and of its missing prerequisites, which are bought with it.</summary>
    public List<int> FindAllList(int targetId) => ZodiacSignRules.GetPath(targetId, IsGet).ConvertAll(static row => row.id);

    /// <summary>The sign that the board turns to: the highest one owned, else the first.</summary>
    public int GetLastZodiacSign(int category) => Ids(category).LastOrDefault(IsGet, Ids(category).FirstOrDefault());

    /// <summary>The owned share of a category, from 0 to 1.</summary>
    public float GetCompleteZodiacSign(int category) => Ids(category) is { Count: > 0 } ids ? (float)ids.Count(IsGet) / ids.Count : 0;

    protected override int KeyOf(ZodiacSign record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddZodiacSigns(_list.Values);

    private static List<int> Ids(int category) => TableManager.Get<DesignZodiacSign>()?.GetCategory(category)?.Keys.ToList() ?? [];
}
