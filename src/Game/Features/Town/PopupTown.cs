/*
 * Runs the town's map: it gathers the facility cards by id, scrolls to them and opens the screen
 * that fits the chosen one. Selection comes back from the cards through the delegate handed to
 * them in MakeList, and a null card clears it. After a level-up or a collection, UpdateFacility
 * and AckProfit pass the changed records on to the matching cards. UpdateNew walks the gathered
 * cards, so MakeList has to come before it.
 */
using System.Numerics;
using Kind = Brimoth.DesignFacility.Data.Type;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>The town's map, with a card for each facility. It fills with houses and lights as the town grows.</summary>
public sealed class PopupTown : PopupBase
{
    private const float SelectRise = 280;
    private const float SelectStrength = 12;

    private readonly Dictionary<int, CompFacility> _facilityList = [];
    private CompFacility? _curSelect;

    private UIScrollView ScrollView => Node.Require<UIScrollView>("ScrollView");

    /// <summary>Needs the town's record.</summary>
    public void InitPopup()
    {
        Global.Instance.SaveBeforeBattleStat();
        Node.Require<CurrencyBar>("UI/MoneyPosition").Show(ItemIds.TownCoin);
        ShowTown();
        MakeList();
        UpdateNew();
        MissionProgressManager.Instance.UpdateMissionFixProgress(TYPE.TownLevelUp);
        MissionProgressManager.Instance.UpdateMissionFixProgress(TYPE.TownFacilityLevelUp_Target);
    }

    public void MakeList()
    {
        _facilityList.Clear();
        foreach (var card in ScrollView.Node.AllBelow<CompFacility>())
        {
            // Init sets the card's id from its node, so the card can be filed under that id only
            // afterwards.
            card.Init(CompFacility.DisplayType.Town, Select);
            _facilityList[card._facilityId] = card;
        }

        FirstFocus();
    }

    /// <summary>Scrolls to what the present level has opened.</summary>
    public void FirstFocus()
    {
        // Takes the first facility in the list for this level. If the list is empty or that
        // facility has no card here, the view stays where it is.
        if (TableManager.Require<DesignFacility>().GetOpenFacility(TownManager.Instance.RequireLevel().level) is [var first, ..]
            && _facilityList.TryGetValue(first.id, out var card))
        {
            ScrollTo(card);
        }
    }

    public void Select(CompFacility? comp)
    {
        // The old mark goes first, so that pressing the same card again still leaves it marked.
        _curSelect?.Select(false);
        _curSelect = comp;
        if (comp is null)
        {
            // Stops a scroll still under way, which would otherwise pull against the return into
            // bounds that follows.
            ScrollView.Node.Get<Spring>()?.Enabled = false;
            ScrollView.PullInside(spring: true);
            return;
        }

        ScrollTo(comp);
        var spring = ScrollView.Node.Require<Spring>();
        // The rise is added to the target that ScrollTo has just set, so this must come after it.
        // A target height of 100 becomes 380.
        spring.Target += new Vector3(0, SelectRise, 0);
        spring.Strength = SelectStrength;
        comp.Select(true);
        ShowDetail(comp);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "ProfitGetAll":
                TownManager.Instance.ReqProfit(null, btn);
                return true;
            case "TownLvUp" or "Square":
                PopupManager.Open<PopupTown_LvUp>().InitPopup();
                return true;
            case "ProfitInfo":
                PopupManager.Open<PopupTown_ProfitInfo>().InitPopup();
                return true;
            default:
                return false;
        }
    }

    public override void UpdateNew()
    {
        foreach (var card in _facilityList.Values)
        {
            card.UpdateNew();
        }

        Node.SetActive("UI/BottomMenu/ProfitGetAll/ProfitMax", TownManager.Instance.IsProfitNew());
        Node.SetActive("UI/BottomMenu/TownLvUp/TownLvUpMark", TownManager.Instance.IsTownLevelUp());
    }

    /// <summary>
    /// Counterpart of SaveBeforeBattleStat in InitPopup, which has to have run by the time the map
    /// closes.
    /// </summary>
    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    /// <summary>These facilities, and maybe the town, have risen a level.</summary>
    public void UpdateFacility(List<TownFacility> profitList)
    {
        ShowTown();
        // Facilities without a card on the map are skipped.
        profitList.ForEach(facility => _facilityList.GetValueOrDefault(facility._designId)?.UpdateInfo());
    }

    /// <param name="beforeList">The same facilities before the collection; null for one that was not owned.</param>
    public void AckProfit(List<TownFacility> profitList, List<TownFacility?> beforeList)
    {
        // The lists are paired by position, so both must have the same order; entries beyond the
        // end of the shorter one are dropped.
        foreach (var (after, before) in profitList.Zip(beforeList))
        {
            if (before is not null)
            {
                _facilityList.GetValueOrDefault(before._designId)?.AckProfit(before, after);
            }
        }
    }

    private static void ShowDetail(CompFacility card)
    {
        // Profit and Function have screens of their own; any other type falls to the production
        // screen.
        PopupFacilityBase detail = card.GetDesignFacility().type switch
        {
            Kind.Profit => PopupManager.Open<PopupTown_Facility_Profit>(),
            Kind.Function => PopupManager.Open<PopupTown_Facility_Function>(),
            _ => PopupManager.Open<PopupTown_Facility_Production>(),
        };
        detail.InitPopup(card);
    }

    private void ScrollTo(CompFacility card) => Util.MoveScrollView(ScrollView, card.Node, ignoreCalculateConstrain: true, isSpring: true);

    private void ShowTown()
    {
        var town = TownManager.Instance.RequireLevel();
        Node.SetText("UI/Title", town.name);
        Node.SetText("UI/Level", Texts.Level, town.level);
        Node.SetIcon("ScrollView/Square/Icon", town._sprite);
        Node.SetActive("UI/BottomMenu/TownLvUp", town.Next() is not null);
        Node.SetActive("UI/BottomMenu/Max", town.Next() is null);
        foreach (var (index, layer) in Node.Require("ScrollView/Growth").Children.Index())
        {
            // Layers count from 0, so a town of level 3 shows layers 0, 1 and 2. Levels beyond the
            // number of layers simply show them all.
            layer.SetActive(index < town.level);
        }
    }
}
