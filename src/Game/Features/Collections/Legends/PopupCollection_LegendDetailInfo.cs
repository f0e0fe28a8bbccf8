/*
 * Fills the detail popup of an outfit or weapon legend and handles its buttons for levels, fame,
 * random options and selling. The base calls ShowGrowth on every redraw, so whatever depends on
 * Row or Owned is set there, and an owned legend goes on to ShowOwned. Levels are raised locally
 * by AsyncLevelUp, while RequestAsync sends the level reached. Both are handed to HoldToLevel in
 * InitPopup.
 */
using AckState = Brimoth.CollectionViewBase.AckState;

namespace Brimoth;

/// <summary>The details of an outfit or weapon legend: its level, fame and random options.</summary>
public sealed class PopupCollection_LegendDetailInfo() : PopupLegendDetailBase("Prefab_LegendGetEffect")
{
    private const int FullSetText = 821002;
    private const int FameText = 821016;

    private ContentsRandomOptionViewLegend _randomOptions = null!;

    public override void InitPopup(DesignLegend.Data legend)
    {
        _randomOptions = Node.Require("HaveRoot/RandomOptionPosition").Add<ContentsRandomOptionViewLegend>();
        _randomOptions.Init();
        HoldToLevel.Add(Node.Require("HaveRoot/Buttons/LvUpBtn"), AsyncLevelUp, RequestAsync);
        Node.Require<PriceButton>("HaveRoot/Buttons/SellBtn").OnPay(_ =>
            PopupManager.Open<PopupItemSellConfirm>().InitPopup(Legends.GetSellList(Row._id), PopupItemSellConfirm.SellType.Legend));
        // Comes last because the base selects the legend and draws it at once, and for an owned
        // one ShowOwned already needs _randomOptions.
        base.InitPopup(legend);
    }

    public override void Ack(AckState ackState)
    {
        // The base redraws first, so the effects below start over the new level or fame.
        base.Ack(ackState);
        if (ackState == AckState.LegendLevelUp)
        {
            AnchoredEffect.Play(Node.Require("Header/EffectPosition"), "Prefab_LegendLvUPEffect");
        }
        else if (ackState == AckState.LegendFameUp)
        {
            AnchoredEffect.Play(EffectPosition, "Prefab_LegendFameUPEffect");
            UpdateRandomOption();
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            // While the fame popup is open the guard fails, and the press goes on to the base,
            // which returns false for this name.
            case "FameUpBtn" when !PopupManager.IsOpen<PopupLegendFameUp>():
                PopupManager.Open<PopupLegendFameUp>().InitPopup(Row._id);
                return true;
            case "RandomOptionBtn":
                PopupManager.Open<PopupRandomOption>().InitPopup(RandomOption.eType.Legend, Row._id, UpdateRandomOption);
                return true;
            default:
                return base.Message(btn);
        }
    }

    public void UpdateRandomOption() => _randomOptions.SetUpdate();

    protected override void ShowGrowth()
    {
        var level = Legends.GetLegendLevel(Row._id);
        Node.Require<Showpiece>("Showpiece").Show(Row);
        // An owned legend also passes the bonuses of its next level, at level 4 those of 4 and 5.
        // One that isn't learned passes null instead.
        Node.Require<BonusLines>("Bonuses").Show(Row.GetContentsFunction(level), Owned is null ? null : Row.GetContentsFunction(level + 1));
        ShowFames();
        if (Owned is { } legend)
        {
            ShowOwned(legend);
            return;
        }

        // Reached only while the legend isn't learned, which is also the only time the base shows
        // NeedItemRoot.
        var fullSet = RandomOptionRules.Of(RandomOption.eType.Legend, Row._id)?.HaveEffect;
        Node.SetText("NeedItemRoot/RandomOptionBonus",
            fullSet is null ? "" : Texts.Format(FullSetText, TableManager.GetContentsFunctionDesc(fullSet._contentsFunctionData)));
    }

    private void ShowOwned(Legend legend)
    {
        var buttons = Node.Require("HaveRoot/Buttons");
        var hasFame = Row._fameUpType > 0;
        // With fame, one of FameUpBtn, SellBtn and FullFame shows: the first while a step is left,
        // then SellBtn if there is something to sell, otherwise FullFame. With a _fameUpType of 0
        // all three stay off.
        var hasNextFame = buttons.SetActive("FameUpBtn", hasFame && legend.GetDesignLegendFameUp()?.Next() is not null);
        buttons.SetActive("FameUpBtn/New", Legends.IsFameUp(Row._id));
        var hasLeftovers = Legends.GetSellList(Row._id).Count > 0;
        buttons.SetActive("SellBtn", hasFame && !hasNextFame && hasLeftovers);
        buttons.SetActive("FullFame", hasFame && !hasNextFame && !hasLeftovers);
        buttons.Require<PriceButton>("SellBtn").ShowPlain();
        buttons.Require<PriceButton>("LvUpBtn").Show(Row.GetLevelUpNeedItem(legend._level + 1));
        // Has to follow the switching above, so that the grid is laid out for the final set of
        // buttons.
        buttons.Require<UIGrid>().Reposition();
        Header.ShowLevel(legend._level, hasNext: true);
        var fame = hasFame ? legend.GetDesignLegendFame() : null;
        Node.SetText("Header/Description", fame is null ? "" : Texts.Format(FameText, Texts.Get(fame._name)));
        _randomOptions.SetData(Row._id);
    }

    private void ShowFames()
    {
        // Keeps the steps above fame 0 whose first bonus has a design id. A null or empty bonus
        // list fails the pattern too, and a legend without a track gets an empty list, which
        // blanks the names and rows.
        var steps = TableManager.Require<DesignLegendFameUp>().GetTrack(Row._fameUpType)?.Values
            .Where(step => step._fame > 0 && step._contentsFunctionData is [{ _designId: not 0 }, ..]).ToList() ?? [];
        ShowBonuses(Node.Require("FameBonuses"), steps.FirstOrDefault(), static line => line.Name);
        Node.Require<RowList>("Fames").Recycle(steps, (line, step) =>
        {
            // At fame 2 the steps 1 and 2 are on and step 3 is off. For a legend not learned the
            // left side is null, the comparison is false and no step is on.
            var look = line.SetOn("", Owned?._fame >= step._fame);
            look.SetText("Name", TableManager.Require<DesignLegendFame>().Require(step._fame)._name);
            ShowBonuses(look, step, static line => line.Now);
        });
    }

    /// <summary>All steps raise the same one or two bonuses: their names stand once, above the values.</summary>
    private static void ShowBonuses(Node place, DesignLegendFameUp.Data? step, Func<BonusLines.Line, string> text)
    {
        List<string> texts = [.. (step?._contentsFunctionData ?? []).Select(bonus => text(BonusLines.Line.Of(bonus)))];
        // Missing bonuses write an empty text, so a reused line doesn't keep the value of the
        // legend shown before. With one bonus StatLabel2 is cleared.
        place.SetText("StatLabel", texts.ElementAtOrDefault(0) ?? "");
        place.SetText("StatLabel2", texts.ElementAtOrDefault(1) ?? "");
    }

    /// <summary>
    /// Raises one level without waiting for the server, and returns false with nothing changed if
    /// no legend is owned or the price can't be booked. The price is that of the level to reach, so
    /// it must be booked before _level goes up.
    /// </summary>
    private bool AsyncLevelUp()
    {
        if (Owned is not { } legend || !HoldToLevel.TryBook(Row.GetLevelUpNeedItem(legend._level + 1)))
        {
            return false;
        }

        legend._level++;
        Legends.SetLegend(legend, contentsFunctionDataUpdate: true);
        PopupManager.Find<PopupCollection>()?.AckState(AckState.LegendLevelUp, Row._id);
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Skin_LevelUp, 1);
        return true;
    }

    /// <summary>
    /// Sends the level now stored, not the number of raises: three raises from level 5 send 8.
    /// </summary>
    private void RequestAsync(UIButton button) =>
        WebConnector.Add<WWWLevelUpLegend>().Send(req => (req._legendId, req._level) = (Row._id, Legends.GetLegendLevel(Row._id)));
}
