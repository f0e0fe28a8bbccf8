using System.Numerics;

namespace Brimoth;

/// <summary>
/// A row of currency pills, from the origin on or around it, as the pivot of its grid says. A row that is too wide is drawn smaller.
/// </summary>
public sealed class CurrencyBar : Component
{
    public const int CountWidth = 84;
    public const int CountHeight = 28;

    private const int Gap = 10;

    /// <summary>Where a row begins that has its origin in its first pill.</summary>
    private const int LeftEdge = -74;

    /// <summary>"9999.9억" is the longest.</summary>
    private const int GoldCountWidth = 92;

    /// <summary>Gems are never abbreviated.</summary>
    private const int ExactCountWidth = 98;

    /// <summary>Tickets have the time to the next one beside their count.</summary>
    private const int TicketWidth = 112;

    public int _width = 624;

    /// <summary>What the player owns of these items. The counts follow the inventory, and a press leads to the shop.</summary>
    public void Show(params IEnumerable<int> itemIds) => Fill(itemIds.Distinct(), static itemId => itemId, static (pill, itemId) =>
    {
        pill._type = Inventory.IsApType(itemId) ? AutoCurrency.Type.AP : AutoCurrency.Type.Currency;
        pill.SetCurrency(itemId, 0);
    });

    /// <summary>Fixed amounts, such as what a sale brings.</summary>
    public void ShowAmounts(IEnumerable<KeyValuePair<int, long>> amounts) =>
        Fill(amounts.Where(amount => amount.Value > 0), static amount => amount.Key, static (pill, amount) =>
        {
            pill._type = AutoCurrency.Type.CurrencyNoPlus;
            pill.SetCurrency(amount.Key, amount.Value);
        });

    private void Fill<T>(IEnumerable<T> items, Func<T, int> itemIdOf, Action<AutoCurrency, T> bind)
    {
        var shown = items.ToList();
        Node.FillGrid("", shown, (grid, item) =>
        {
            var pill = grid.AddChild(nameof(AutoCurrency)).Add<AutoCurrency>();
            (pill._labelSizeX, pill._labelSizeY) = (CountWidthOf(itemIdOf(item)), CountHeight);
            bind(pill, item);
        });

        var pills = Node.Children.TakeLast(shown.Count).Select(static node => node.Require<AutoCurrency>()).ToList();
        var needed = pills.Sum(static pill => pill.PillWidth) + (Gap * (pills.Count - 1));
        var left = Node.Require<UIGrid>().Pivot == Pivot.Left ? LeftEdge : -needed / 2;
        foreach (var pill in pills)
        {
            pill.Node.Position = new Vector3(left + (pill.PillWidth / 2), 0, 0);
            left += pill.PillWidth + Gap;
        }

        Node.Scale = new Vector3(needed > _width ? (float)_width / needed : 1);
    }

    private static int CountWidthOf(int itemId) =>
        itemId is ItemIds.PaidGems or ItemIds.Gems ? ExactCountWidth
        : itemId == ItemIds.Gold ? GoldCountWidth
        : Inventory.IsApType(itemId) ? TicketWidth
        : CountWidth;
}
