namespace Brimoth;

/// <summary>Short offers to the player, one for each product. The device keeps them.</summary>
public sealed class InstantShopInventory
{
    private Dictionary<int, InstantShop> _dic = [];

    /// <summary>They came up under the sleep cover.</summary>
    private readonly List<InstantShop> _unseen = [];

    /// <summary>Empty until the player is known.</summary>
    public string _strKey => Global.Instance._User._id >= 1 ? $"InstantShop{Global.Instance._User._id}" : "";

    /// <summary>At login.</summary>
    public void Init()
    {
        _dic = [];
        Load();
    }

    public void Load()
    {
        if (_strKey.Length == 0)
        {
            return;
        }

        try
        {
            _dic = Option.Load<Dictionary<int, InstantShop>>(_strKey) ?? [];
            CheckActiveItem();
        }
        catch (Exception e)
        {
            Log.Warning($"The stored offers can't be read and are dropped: {e.Message}");
            Option.Remove(_strKey);
            _dic = [];
        }
    }

    /// <summary>Drops what is over or bought.</summary>
    public void CheckActiveItem() => _dic = Active().ToDictionary(static offer => offer._designShopId);

    /// <summary>New ones, which the main scene announces. For a product that is offered already, the older offer stays.</summary>
    public void Add(List<InstantShop> offers)
    {
        if (offers.Count == 0 || _strKey.Length == 0)
        {
            return;
        }

        CheckActiveItem();
        foreach (var offer in offers)
        {
            if (offer.GetDesignShop() is { } product && !(product.IsLimit() && IsBoughtUp(product)) && _dic.TryAdd(product._id, offer))
            {
                Global.Instance._shopNowOnlyList.Add(offer);
                if (SleepMode.IsAsleep)
                {
                    _unseen.Add(offer);
                }
            }
        }

        Save();
    }

    /// <summary>The player has woken the game: what came up meanwhile runs from now on.</summary>
    public void Wake()
    {
        var now = Util.GetCurrentTime();
        foreach (var offer in _unseen.Where(offer => now < offer._startTime.AddMinutes(InstantShop.LongestWaitMinutes)))
        {
            (offer._startTime, _dic[offer._designShopId]) = (now, offer);
        }

        _unseen.Clear();
        DropOldNews();
        Save();
    }

    /// <summary>An offer may wait long for its announcement: by then it may be over or bought.</summary>
    public void DropOldNews()
    {
        var now = Util.GetCurrentTime();
        Global.Instance._shopNowOnlyList.RemoveAll(offer =>
            offer._endTime <= now || offer.GetDesignShop() is not { } product || IsBoughtUp(product));
    }

    private void Save()
    {
        try
        {
            Option.Save(_strKey, _dic);
        }
        catch (Exception e)
        {
            Log.Warning($"The offers can't be stored: {e.Message}");
            Option.Remove(_strKey);
        }
    }

    public Dictionary<int, InstantShop> GetShopDic() => _dic;

    /// <summary>Those that can be bought now, the one that ends first in front.</summary>
    public List<InstantShop> GetShopList() => [.. Active().OrderBy(static offer => offer._endTime)];

    private IEnumerable<InstantShop> Active()
    {
        var now = Util.GetCurrentTime();
        return _dic.Values.Where(offer =>
            offer.IsActive(now) && offer.GetDesignShop() is { } product && !IsBoughtUp(product));
    }

    /// <summary>False for a product that was never bought, whatever its limit.</summary>
    private static bool IsBoughtUp(DesignShop.Data product) =>
        ShopManager.Instance.GetShopRecord(product._id)?.GetCount() >= product._limitedCount;
}
