/*
 * Fills the list row of one legend from its table row and the player's record. Init must come
 * first: it stores the legend and creates the card that the updates use. UpdateView shows either
 * the price or the fame, depending on whether the legend is owned, while UpdateNew sets the mark
 * and is called separately by the tab.
 */
namespace Brimoth;

/// <summary>The list row of one legend: its figure, card, bonus, and fame or price.</summary>
public sealed class LegendRow : Component
{
    private DesignLegend.Data _designLegend = null!;
    private LegendCard _card = null!;

    private static LegendManager Legends => LegendManager.Instance;

    public void Init(DesignLegend.Data legend)
    {
        var grade = TableManager.Require<DesignLegendGrade>().Require(legend._legendGrade);
        _designLegend = legend;
        // The type of this card later tells cores from other legends: a WeaponCoreCard shows
        // whether it is worn and has no fame.
        _card = LegendCard.AddOfCategory(Node.Require("Plaque/Card"), legend);
        Node.Name = $"{legend._id}";
        Node.SetText("Plaque/Name", legend._name);
        Node.SetText("Plaque/Grade", grade._name).Color = grade._textColor;
        UpdateView();
    }

    public void UpdateView()
    {
        var id = _designLegend._id;
        var owned = Legends.GetLegend(id);
        _card.SetCard(id);
        (_card as WeaponCoreCard)?.SetEquip(Legends.IsEquip(id));
        Node.Require<Showpiece>("Showpiece").Show(_designLegend);
        Node.SetActive("Worn", Legends.IsEquip(id));
        Node.SetText("Plaque/Bonus", TableManager.GetContentsFunctionDesc(_designLegend.GetContentsFunction(Legends.GetLegendLevel(id))));
        // Hidden for an owned legend and for one without a price. The check on Count also keeps
        // GetAt(0) from failing on an empty list.
        if (Node.SetActive("Plaque/Price", owned is null && _designLegend._needItem.Count > 0))
        {
            var (itemId, count) = _designLegend._needItem.GetAt(0);
            Node.SetCost("Plaque/Price", itemId, count);
        }

        if (Node.SetActive("Plaque/Fame", owned is not null && _card is not WeaponCoreCard))
        {
            ShowFame(Legends.GetLegendFame(id));
        }
    }

    /// <summary>
    /// IsGet holds for legends not yet owned and IsFameUp for owned ones, so at most one of them is
    /// true.
    /// </summary>
    public void UpdateNew(bool isMenuOpen) =>
        _card.SetNew(isMenuOpen && (Legends.IsGet(_designLegend._id) || Legends.IsFameUp(_designLegend._id)));

    private void ShowFame(int fame)
    {
        // One star fewer than MaxFameUp is shown, and the first ones are lit up to the fame. With
        // a maximum of 6 and a fame of 2, five stars are visible and two are lit; further children
        // are hidden.
        var steps = TableManager.Require<DesignLegendFameUp>().MaxFameUp(_designLegend._fameUpType) - 1;
        foreach (var (index, star) in Node.Require("Plaque/Fame").Children.Index())
        {
            star.SetActive(index < steps);
            star.SetIcon("", index < fame ? "fame-on" : "fame-off");
        }
    }
}
