using System.Numerics;

namespace Brimoth;

/// <summary>A row of currency pills in the grid of its node. More than fit its width are drawn smaller.</summary>
public sealed class CurrencyBar : Component
{
    private const int CountWidth = 76;
    private const int CountHeight = 28;

    public int _width = 624;

    /// <summary>What the player owns of these items. The counts follow the inventory, and a press leads to the shop.</summary>
    public void Show(params IEnumerable<int> itemIds) => Fill(itemIds.Distinct(), (pill, itemId) =>
    {
        pill._type = Inventory.IsApType(itemId) ? AutoCurrency.Type.AP : AutoCurrency.Type.Currency;
        pill.SetCurrency(itemId, 0);
    });

    /// <summary>Fixed amounts, such as what a sale brings.</summary>
    public void ShowAmounts(IEnumerable<KeyValuePair<int, long>> amounts) => Fill(amounts.Where(amount => amount.Value > 0), (pill, amount) =>
    {
        pill._type = AutoCurrency.Type.CurrencyNoPlus;
        pill.SetCurrency(amount.Key, amount.Value);
    });

    private void Fill<T>(IEnumerable<T> items, Action<AutoCurrency, T> bind)
    {
        Node.FillGrid("", items, (grid, item) =>
        {
            var pill = grid.AddChild(nameof(AutoCurrency)).Add<AutoCurrency>();
            (pill._labelSizeX, pill._labelSizeY) = (CountWidth, CountHeight);
            bind(pill, item);
        });
        var needed = Node.ChildCount * Node.Require<UIGrid>().CellWidth;
        Node.Scale = new Vector3(needed > _width ? _width / needed : 1);
    }
}
