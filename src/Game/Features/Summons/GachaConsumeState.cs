namespace Brimoth;

/// <summary>One thing that pays for summons.</summary>
/// <param name="Price">Of one summon.</param>
/// <param name="Summons">How many it pays.</param>
public readonly record struct GachaMaterial(int ItemId, long Price, int Summons);

/// <summary>How one button of an offer would be paid now: with its tickets as far as they go, with its currency for the rest.</summary>
public sealed class GachaConsumeState
{
    private readonly GachaGroup _gachaGroup;
    private readonly List<GachaMaterial> _materials = [];

    private GachaConsumeState(GachaGroup offer, int count)
    {
        (_gachaGroup, Count) = (offer, count);
        if (SummonRules.GetTicketSummons(offer, count, Inventory.GetCount) > 0)
        {
            AddMaterial(offer._itemId, offer._itemCount);
        }

        if (_materials.Count == 0 || !IsAffordable)
        {
            AddMaterial(offer._saleType, offer._price);
        }
    }

    /// <summary>The summons of the button.</summary>
    public int Count { get; }

    /// <summary>The summons that the player can pay of these.</summary>
    public int _buyCount { get; private set; }

    public bool IsAffordable => _buyCount >= Count;

    /// <summary>The material that is asked for last, and so the one that runs out.</summary>
    public int LastItemId => _materials[^1].ItemId;

    /// <summary>The summons paid with the offer's own tickets.</summary>
    public int TicketSummons => _materials[0].ItemId == _gachaGroup._itemId ? _materials[0].Summons : 0;

    private static Inventory Inventory => Global.Instance._inventory;

    /// <summary>Null when the offer has no such button.</summary>
    public static GachaConsumeState? UpdateState(GachaGroup gachaGroup, int gachaCountIndex) =>
        gachaGroup._gachaCountList.ElementAtOrDefault(gachaCountIndex) is > 0 and var count ? new(gachaGroup, count) : null;

    /// <summary>A material with the summons that the player's stock of it pays; zeros when there is none.</summary>
    public GachaMaterial GetData(int index) => _materials.ElementAtOrDefault(index);

    /// <summary>The same, but the second material is asked for the whole rest, whatever the player has of it.</summary>
    public GachaMaterial GetConditionData(int index) =>
        index == 1 && IsMixedMaterialState() ? _materials[1] with { Summons = Count - _materials[0].Summons } : GetData(index);

    public bool IsMixedMaterialState() => _materials.Count > 1;

    /// <summary>The full price of the button, by item.</summary>
    public IEnumerable<KeyValuePair<int, long>> GetCosts() => SummonRules.GetPrice(_gachaGroup, Count, Inventory.GetCount);

    private void AddMaterial(int itemId, long price)
    {
        var paid = price > 0 ? Inventory.GetCount(itemId) / price : 0;
        var summons = (int)Math.Min(WithinLimit(paid), Count - _buyCount);
        _materials.Add(new(itemId, price, summons));
        _buyCount += summons;
    }

    private long WithinLimit(long summons)
    {
        var limit = _gachaGroup._limitCount;
        if (limit < 1)
        {
            return summons;
        }

        if (GachaManager.Instance.GetGachaRecord(_gachaGroup._idx) is not { } record)
        {
            return Math.Min(summons, limit);
        }

        var bought = record.GetBuyCount(_gachaGroup, Util.GetCurrentTime());
        return bought + _buyCount > limit ? Math.Max(0, limit - bought) : summons;
    }
}
