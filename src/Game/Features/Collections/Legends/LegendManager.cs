/*
 * Keeps the owned legends by id and, apart from them, the id worn in each category. Owned records
 * come in through SetLegendList and SetLegend, worn ids through SetLegendEquip. The checks join
 * these records with the design tables and the player's materials to tell what can be acquired or
 * raised in fame, which feeds the "new" marks. A missing record or table row counts as "no" or as
 * an empty list.
 */
using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>The player's skins, weapons and cores, and which of them are worn.</summary>
public sealed class LegendManager : RecordManager<LegendManager, Legend>
{
    /// <summary>
    /// A category without an entry has nothing worn, which GetLegendEquip returns as 0.
    /// </summary>
    private readonly Dictionary<Category, int> _legendEquip = [];

    public void SetLegendList(List<Legend> list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    /// <summary>
    /// The flag governs the mission progress as well as the bonuses. Callers that pass false must
    /// bring both up to date later if they need them.
    /// </summary>
    public void SetLegend(Legend legend, bool contentsFunctionDataUpdate)
    {
        Put(legend, contentsFunctionDataUpdate);
        if (contentsFunctionDataUpdate)
        {
            MissionProgressManager.Instance.UpdateLegendMission();
        }
    }

    // ---- Worn, one of each category

    public void SetLegendEquip(List<int>? ids)
    {
        // The list replaces everything worn, so null or an empty list takes it all off. Of two ids
        // in one category the later one stays.
        _legendEquip.Clear();
        foreach (var id in ids ?? [])
        {
            if (Row(id) is { } row)
            {
                _legendEquip[row._category] = id;
            }
            else
            {
                // Without its row the id has no known category, so it is reported and left out.
                MissingRows.Report("legend", id);
            }
        }
    }

    public int GetLegendEquip(Category category) => _legendEquip.GetValueOrDefault(category);

    public DesignLegend.Data? GetDesignLegendEquip(Category category) => Row(GetLegendEquip(category));

    public bool IsEquip(int legendId) => _legendEquip.ContainsValue(legendId);

    // ---- Owned

    public List<Legend> GetLegend() => [.. _list.Values];

    public Legend? GetLegend(int legendId) => Find(legendId);

    /// <summary>
    /// Level 1 for a legend that is not owned, so its row can show the bonus it would start with.
    /// Fame, in contrast, starts at 0 there.
    /// </summary>
    public int GetLegendLevel(int legendId) => GetLegend(legendId)?._level ?? 1;

    public int GetLegendFame(int legendId) => GetLegend(legendId)?._fame ?? 0;

    /// <summary>What a step of fame weighs, in single precision; cores weigh nothing.</summary>
    public long GetBattlePoint() =>
        _list.Values.Sum(static legend => legend.GetDesignLegend() is { _category: not Category.WeaponCore }
        ? Num.ToLong((legend.GetDesignLegendGrade()?._battlePointValue ?? 0) * legend._fame)
        : 0);

    // ---- What can be done

    public bool IsGet(int legendId) =>
        GetLegend(legendId) is null && Row(legendId) is { } row && CheckConsume.CheckConsumeResult(row._needItem);

    /// <summary>
    /// Needs an owned legend, a fame type above 0, a further step in the table and the materials
    /// for it. At the top of its fame Next is null, and the answer is false.
    /// </summary>
    public bool IsFameUp(int legendId) => GetLegend(legendId) is { } legend
        && legend.GetDesignLegend()?._fameUpType > 0
        && legend.GetDesignLegendFameUp()?.Next() is { } next
        && CheckConsume.CheckConsumeResult(next._needItem);

    /// <summary>
    /// 0 when the setting is missing, which leaves the menu open from the start.
    /// </summary>
    public static int OpenLevel => TableManager.GameConfig("openMenu_Legend", 0);

    public bool IsOpen() => Global.Instance.GetUserLevel() >= OpenLevel;

    /// <summary>
    /// Fame is checked over the owned legends, and acquiring over the three categories. The level
    /// gate stands first, so a locked menu is never marked.
    /// </summary>
    public bool IsNew() => IsOpen()
        && (_list.Keys.Any(IsFameUp) || IsNew(Category.Normal) || IsNew(Category.Weapon) || IsNew(Category.WeaponCore));

    /// <summary>
    /// Counts only what can be acquired; IsCategoryNew below adds what can be raised in fame.
    /// </summary>
    public bool IsNew(Category category) => Rows(category).Exists(row => IsGet(row._id));

    public bool IsCategoryNew(Category category) => Rows(category).Exists(row => IsGet(row._id) || IsFameUp(row._id));

    /// <summary>Materials left over once the fame is at its top.</summary>
    public OrderedDictionary<int, long> GetSellList(int legendId) =>
        GetLegend(legendId) is { } legend && legend.GetDesignLegendFameUp() is { } last && last.Next() is null
            ? SellList.OfSteps(last, legend._fame, first: 2, static row => row.Before(), static row => row._needItem)
            : [];

    /// <summary>
    /// Goes through the whole table; legends that are not owned or not at the top of their fame add
    /// nothing.
    /// </summary>
    public OrderedDictionary<int, long> GetSellList() =>
        SellList.Merge((TableManager.Get<DesignLegend>()?._data ?? []).Select(row => GetSellList(row._id)));

    protected override int KeyOf(Legend record) => record._legendId;

    /// <summary>
    /// The id of the worn core goes along with the owned legends, and is 0 when none is worn.
    /// </summary>
    protected override void AddBonuses(List<ContentsFunctionData> list) =>
        list.AddLegends(_list.Values, GetLegendEquip(Category.WeaponCore));

    private static DesignLegend.Data? Row(int legendId) => TableManager.Get<DesignLegend>()?.GetData(legendId);

    private static List<DesignLegend.Data> Rows(Category category) => TableManager.Get<DesignLegend>()?.FindCategory(category) ?? [];
}
