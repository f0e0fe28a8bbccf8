namespace Brimoth;

/// <summary>A button that is paid with a world's entry item ("World/EntryButton"). It follows the inventory by itself.</summary>
public sealed class EntryButton : Component, ICurrencyWidget
{
    /// <summary>While the item is lacking, the day's advertisement takes its place.</summary>
    public bool _offersAds;

    /// <summary>The count reads "owned / cap" in place of what is owned.</summary>
    public bool _showsCap = true;

    private DesignWorld.Data? _world;
    private bool _isOpen;

    /// <param name="isOpen">False keeps it grey, whatever the player owns.</param>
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
        if (_offersAds && _isOpen && !canPay && WorldEntry.HasAdsEntry(world))
        {
            Node.ShowOnly("Ads");
            return;
        }

        var cost = Node.ShowOnly(_isOpen && canPay ? "On" : "Off").Require("Cost");
        var held = WorldEntry.GetHeld(world);
        cost.SetItemIcon("Icon", world._needItemType);
        cost.SetText("CostLabel", _showsCap ? $"{held:N0} / {Inventory.ApMax(world._needItemType):N0}" : $"{held:N0}").Color =
            canPay ? Color.White : NodeSetters.Lacking;
    }
}
