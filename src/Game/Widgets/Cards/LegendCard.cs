/*
 * Shows one legend, owned or not, on a card. Both Add and SetCard by id go through OwnedOrFresh,
 * then SetCard stores the legend with its design row and calls UpdateInfo for the pictures and
 * level, which ends in UpdateSubInfo for fame, ownership and pieces. The steps are virtual, so a
 * derived card can replace one and keep the order.
 */
namespace Brimoth;

/// <summary>A skin or weapon with its level, its fame and the pieces towards the next fame.</summary>
public class LegendCard : Card
{
    protected Legend? _legend;
    protected DesignLegend.Data? _designLegend;

    /// <summary>
    /// Asks the manager by id, since a non-null _legend may be one that OwnedOrFresh has just made.
    /// </summary>
    protected bool IsOwned => LegendManager.Instance.GetLegend(_legend?._legendId ?? 0) is not null;

    public static LegendCard Add(Node parent, int legendId) => Add(parent, OwnedOrFresh(legendId));

    public static LegendCard Add(Node parent, Legend? legend)
    {
        var card = Create<LegendCard>(parent, "Prefab_LegendCard");
        card.SetCard(legend);
        return card;
    }

    /// <summary>A weapon core gets a card of its own kind.</summary>
    public static LegendCard AddOfCategory(Node parent, DesignLegend.Data row) =>
        row._category == DesignLegend.Data.Category.WeaponCore ? WeaponCoreCard.AddWeaponCoreCard(parent, row._id) : Add(parent, row._id);

    /// <summary>
    /// Call it after SetCard: UpdateSubInfo sets the same node again from _fameUpType.
    /// </summary>
    public void HideCount() => Node.SetActive("On/Count", false);

    public void SetCard(int legendId) => SetCard(OwnedOrFresh(legendId));

    public virtual void SetCard(Legend? legend)
    {
        (_legend, _designLegend) = (legend, legend?.GetDesignLegend());
        // Without a design row the whole content is hidden, and UpdateInfo returns before it
        // touches the old pictures.
        Node.SetActive("On", _designLegend is not null);
        UpdateInfo();
    }

    public virtual void UpdateInfo()
    {
        if (_legend is null || _designLegend is null)
        {
            return;
        }

        var background = _legend.GetDesignLegendGrade()?._backGround;
        Node.SetIcon("On/Background", background);
        Node.SetIcon("On/Count/Background", background);
        ShowPicture("On/Image", _designLegend._sprite);
        ShowTag("On/Lv", $"Lv.{_legend._level}");
        UpdateSubInfo();
    }

    public virtual void UpdateSubInfo()
    {
        if (_legend is null || _designLegend is null)
        {
            return;
        }

        ShowBadge("On/Fame", _legend._fame, _legend.GetDesignLegendFame()?._sprite);
        NotHave(!IsOwned);
        Node.SetActive("On/Count", _designLegend._fameUpType >= 1);
        if (IsOwned)
        {
            // An owned legend counts towards its next fame step, one not owned towards the price
            // in its design row.
            ShowPiecesAfter(_legend.GetDesignLegendFameUp());
        }
        else
        {
            ShowPieces(_designLegend._needItem, NotOwned);
        }
    }

    public virtual void NotHave(bool isNotHave)
    {
        Node.SetActive("On/NotHave", isNotHave);
        // The level gives way to the mark, so the level 1 of a freshly made legend isn't shown as
        // if it were owned.
        Node.SetActive("On/Lv", !isNotHave);
    }

    public virtual void SetNew(bool isNew) => Node.SetActive("On/New", isNew);

    public virtual UISprite GetRenderTarget() => Node.Require<UISprite>("On/Image");

    public Legend? GetLegend() => _legend;

    public DesignLegend.Data? GetDesignLegend() => _designLegend;

    /// <summary>
    /// The new legend is not handed to the manager here, so IsOwned stays false for it.
    /// </summary>
    protected static Legend OwnedOrFresh(int legendId) =>
        LegendManager.Instance.GetLegend(legendId) ?? new Legend { _legendId = legendId, _level = 1 };
}
