namespace Brimoth;

/// <summary>The player's town and its facilities. Profit follows from the clock and is never stored.</summary>
public sealed class TownManager : RecordManager<TownManager, TownFacility>
{
    private const int NothingToCollectText = 22605;

    private TownInfo? _townInfo;

    public void Clear()
    {
        _townInfo = null;
        _list.Clear();
        _contentsFunctionData.Clear();
    }

    public void SetTown(TownInfo? townInfo) => _townInfo = townInfo;

    /// <summary>Null until the town has opened and is loaded.</summary>
    public TownInfo? GetTown() => _townInfo;

    /// <summary>The row of the town's level, for screens that only an open town leads to.</summary>
    public DesignTown.Data RequireLevel() => _townInfo?.GetDesignTown() ?? throw new InvalidOperationException("The player has no town.");

    public void SetFacility(List<TownFacility>? list, bool updateContentsFunction) => PutAll(list, updateContentsFunction);

    public void SetFacility(TownFacility facility, bool updateContentsFunction) => Put(facility, updateContentsFunction);

    public TownFacility? GetFacility(int designId) => Find(designId);

    /// <summary>Crafted goods give bonuses by their count, and are also found and spent outside the town.</summary>
    public void ItemChanged(int itemId)
    {
        if (_list.Count > 0 && TableManager.Get<DesignFacilityProduction>()?._data.Exists(recipe => recipe.productItem == itemId) == true)
        {
            UpdateContentsFunction();
        }
    }

    // ---- Profit

    /// <inheritdoc cref="TownRules.GetProfitPrice"/>
    public long ProfitPrice => TownRules.GetProfitPrice(_list.Values);

    /// <summary>How full a profit facility is, from 0 to 1, in steps of one period; 0 for any other.</summary>
    public float GetFacilityProfitPercent(int designId) =>
        GetFacility(designId) is { } facility && TownRules.GetProfit(facility) is { profitMaxCount: > 0 } profit
            ? (float)TownRules.GetPeriods(profit, Util.GetCurrentTime() - facility._profitTime) / profit.profitMaxCount
            : 0;

    public List<TownFacility> GetFacilityProfitList() =>
        [.. _list.Values.Where(static facility => TownRules.GetProfit(facility) is not null)];

    /// <summary>There is something to collect.</summary>
    public bool CheckFacilityProfit() => _list.Keys.Any(id => GetFacilityProfitPercent(id) > 0);

    /// <summary>How many of an item wait to be collected.</summary>
    public long CountProfit(int itemId) => _list.Values.Sum(facility => TownRules.GetProfit(facility) is { } profit && profit.profitItemType == itemId
        ? TownRules.GetPeriods(profit, Util.GetCurrentTime() - facility._profitTime) * profit.profitItemValue
        : 0);

    /// <summary>The facility is full.</summary>
    public bool IsProfitNew(int designId) => GetFacilityProfitPercent(designId) >= 1;

    /// <summary>There are profit facilities, and all are full.</summary>
    public bool IsProfitNew() =>
        GetFacilityProfitList() is { Count: > 0 } list && list.TrueForAll(facility => IsProfitNew(facility._designId));

    /// <summary>Collects the profit, or tells the player that there is none yet.</summary>
    /// <param name="facility">Null for all.</param>
    public void ReqProfit(TownFacility? facility, UIButton button)
    {
        if (facility is null ? CheckFacilityProfit() : GetFacilityProfitPercent(facility._designId) > 0)
        {
            WebConnector.Add<WWWProfitTownFacility>().Send(req => req._facility = facility, button);
        }
        else
        {
            InstanceMsg.AddMsg(NothingToCollectText);
        }
    }

    // ---- What can be done

    public bool IsTownLevelUp() => _townInfo is not null && CanPay(TownRules.GetLevelUpPrice(_townInfo));

    public bool IsFacilityLevelUp(int designId) => GetFacility(designId) is { } facility && CanPay(TownRules.GetLevelUpPrice(facility));

    /// <summary>The recipe is unlocked; its price is not checked.</summary>
    public bool PossibleFacilityProduction(int productionId) =>
        TableManager.Get<DesignFacilityProduction>()?.GetData(productionId) is { } recipe
        && TownRules.IsOpen(recipe, Global.Instance._inventory.GetCount);

    protected override int KeyOf(TownFacility record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddTown(_list.Values, Global.Instance._inventory.GetCount);

    private static bool CanPay(OrderedDictionary<int, long>? price) => price is not null && CheckConsume.CheckConsumeResult(price);
}
