/*
 * Draws one facility as a card and keeps its profit bubble in step with the passing time. Init
 * must run before the drawing methods, since it builds the template they work on; it ends in
 * UpdateInfo, which refreshes the look and then the profit. ShowProfit remembers the ratio it
 * drew, and the frame update compares that with the present one. A press either asks TownManager
 * for the profit or goes out through the delegate given to Init, whose receiver decides what a
 * selection does.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The card of a facility: its picture and level and, on the town's map, the profit that waits in it.</summary>
public sealed class CompFacility : Component
{
    private const int TownLevelText = 828009;

    public int _facilityId;

    private DisplayType _displayType = DisplayType.Max;
    private SelectDelegate? _del;
    private Node _card = null!;

    /// <summary>The ratio that the bubble shows; null for a card without one.</summary>
    private float? _shownProfit;

    /// <summary>Gets the chosen card, or null when it is deselected.</summary>
    public delegate void SelectDelegate(CompFacility? comp);

    public enum DisplayType
    {
        /// <summary>On the town's map.</summary>
        Town = 0,

        /// <summary>Among those that the next town level opens.</summary>
        TownLvUp = 1,

        /// <summary>At the head of its own screen.</summary>
        DetailInfo = 2,
        Max = 3,
    }

    private TownFacility? Owned => TownManager.Instance.GetFacility(_facilityId);

    /// <summary>A card that can't be selected.</summary>
    public static CompFacility Add(Node parent, int facilityId, DisplayType displayType)
    {
        var card = parent.AddChild($"{facilityId}").Add<CompFacility>();
        card._facilityId = facilityId;
        card.Init(displayType, null);
        return card;
    }

    public void Init(DisplayType displayType, SelectDelegate? del)
    {
        (_displayType, _del) = (displayType, del);
        if (displayType == DisplayType.Town)
        {
            // The node's name must be a whole number, such as "12", or the parse throws. This has
            // to come before the design row is fetched, which looks up this id.
            _facilityId = int.Parse(Node.Name, CultureInfo.InvariantCulture);
        }

        var row = GetDesignFacility();
        _card = Node.AddTemplate("Prefab/Object/", "Prefab_TownFacility");
        _card.SetIcon("On/Icon", row._sprite);
        _card.SetIcon("Off/Icon", row._sprite);
        _card.SetText("On/Name", row.name);
        _card.SetText("Off/Name", row.name);
        _card.SetText("Off/OpenLv", TownLevelText, row.openTownLevel);
        _card.SetActive("On/Name", displayType != DisplayType.DetailInfo);
        _card.SetActive("On/Lv", displayType != DisplayType.TownLvUp);
        _card.OnClick("", Message);
        Select(displayType == DisplayType.DetailInfo);
        UpdateInfo();
    }

    public DesignFacility.Data GetDesignFacility() => TableManager.Require<DesignFacility>().Require(_facilityId);

    public void UpdateInfo()
    {
        // In the preview of the next town level the card shows its open side even if the facility
        // isn't owned. Without an owned facility the level text below becomes empty.
        _card.SetOn("", Owned is not null || _displayType == DisplayType.TownLvUp);
        _card.SetText("On/Lv", $"{Owned?._level}");
        UpdateProfit();
    }

    public void UpdateProfit()
    {
        // A card that has never passed these tests keeps a null _shownProfit, and so the frame
        // update leaves it alone.
        if (_displayType == DisplayType.Town && Owned is { } facility && TownRules.GetProfit(facility) is { } profit)
        {
            _card.SetItemIcon("On/Profit/Icon", profit.profitItemType);
            _card.SetItemIcon("On/ProfitGet/Icon", profit.profitItemType);
            ShowProfit(TownManager.Instance.GetFacilityProfitPercent(_facilityId));
        }
    }

    public void UpdateProfitProgress()
    {
        // Runs on every frame, so it redraws only when the ratio differs from the one last drawn.
        // The "is var" part matches any value and just names it.
        if (_shownProfit is { } shown && TownManager.Instance.GetFacilityProfitPercent(_facilityId) is var ratio && ratio != shown)
        {
            ShowProfit(ratio);
        }
    }

    public void UpdateNew() => _card.SetActive("On/LvUpMark", TownManager.Instance.IsFacilityLevelUp(_facilityId));

    public void Select(bool isSelected) => _card.SetActive("Select", isSelected);

    /// <summary>
    /// Passes the choice on without marking the card; the mark is drawn by Select. With no
    /// delegate, nothing happens.
    /// </summary>
    public void FacilitySelect(bool isSelected) => _del?.Invoke(isSelected ? this : null);

    public void LevelUpAck()
    {
        AnchoredEffect.Play(_card.Require("On/EffectPosition"), "Prefab_TownFacilityLvUPEffect", "Town/Effect/");
        UpdateInfo();
    }

    /// <summary>Lets the amount that was collected rise from the roof.</summary>
    public void AckProfit(TownFacility before, TownFacility after)
    {
        UpdateInfo();
        // The gain is worked out from how far the profit time moved between the two records: 3
        // periods at 50 each show "+150". With no full period nothing rises.
        if (TownRules.GetProfit(after) is { } profit
            && TownRules.GetPeriods(profit, after._profitTime - before._profitTime) is > 0 and var periods)
        {
            var gain = _card.Require("On/ProfitGet");
            gain.SetActive(true);
            gain.SetText("Label", $"+{Texts.Count(Num.Multiply(profit.profitItemValue, periods))}");
            AnimationSequence.AddAuto(gain, EndAckProfit);
        }
    }

    public static void EndAckProfit(Node gain) => gain.SetActive(false);

    public void Message(UIButton button)
    {
        if (button.Node.Name == "Profit")
        {
            TownManager.Instance.ReqProfit(Owned, button);
        }
        else
        {
            FacilitySelect(true);
        }
    }

    protected override void OnUpdate() => UpdateProfitProgress();

    private void ShowProfit(float ratio)
    {
        _shownProfit = ratio;
        // At 0 the bubble is hidden, at 0.4 it shows a bar filled to 40%, and from 1 on the
        // "Complete" mark replaces the bar.
        _card.SetActive("On/Profit", ratio > 0);
        _card.SetActive("On/Profit/Complete", ratio >= 1);
        _card.SetActive("On/Profit/Progress", ratio < 1);
        _card.Require<UISprite>("On/Profit/Progress/Foreground").Fill = ratio;
    }
}
