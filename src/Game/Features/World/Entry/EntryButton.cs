namespace Brimoth;

/// <summary>
/// A button with the price of an entry, paid with the world's entry item ("World/EntryButton"). It follows the inventory by itself.
/// </summary>
public sealed class EntryButton : Component, ICurrencyWidget
{
    /// <summary>While the item is lacking, the day's advertisement takes its place.</summary>
    public bool _offersAds;

    /// <summary>The count reads "owned / cap" in place of what is owned.</summary>
    public bool _showsCap = true;

    private DesignWorld.Data? _world;
    private bool _isOpen;
    private long _shownCount;

    /// <param name="isOpen">False keeps it grey and switched off, whatever the player owns.</param>
    public void Show(DesignWorld.Data world, bool isOpen = true)
    {
        (_world, _isOpen) = (world, isOpen);
        UpdateCurrency();
    }

    public void UpdateCurrency()
    {
        if (_world is not { } world)
        {
            return;
        }

        var canPay = WorldEntry.CanPay(world);
        _shownCount = WorldEntry.GetHeld(world);
        if (_offersAds && _isOpen && !canPay && WorldEntry.HasAdsEntry(world))
        {
            Node.ShowOnly("Ads").SetActive("Cost/Icon", !Global.Instance._adsManager.HasPaidEntry(world._id));
            return;
        }

        var look = Node.ShowOnly(_isOpen && canPay ? "On" : "Off");
        look.Require<UIButton>("").IsEnabled = _isOpen;
        look.SetCost("Price", world._needItemType, world._needItemValue);
        var cost = look.Require("Cost");
        cost.SetItemIcon("Icon", world._needItemType);
        var count = _showsCap ? $"{_shownCount:N0} / {Inventory.ApMax(world._needItemType):N0}" : $"{_shownCount:N0}";
        cost.SetText("CostLabel", count).Color = canPay ? Color.White : NodeSetters.Lacking;
    }

    /// <summary>Tickets recharge with time, which no change of the inventory announces.</summary>
    protected override void OnUpdate()
    {
        if (_world is not null && WorldEntry.GetHeld(_world) != _shownCount)
        {
            UpdateCurrency();
        }
    }
}
