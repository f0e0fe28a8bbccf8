namespace Brimoth;

/// <summary>Asks before a legend takes its next step of fame.</summary>
public sealed class PopupLegendFameUp : PopupBase
{
    private const int NotEnoughText = 46122;
    private const int HighestFameText = 46123;
    private const int OpensOptionText = 821004;

    private int _legendId;

    public void InitPopup(int legendId)
    {
        if (LegendManager.Instance.GetLegend(legendId) is not { } legend || legend.GetDesignLegendFameUp()?.Next() is not { } step)
        {
            InstanceMsg.AddMsg(HighestFameText);
            Close();
            return;
        }

        _legendId = legendId;
        var next = new Legend { _legendId = legendId, _level = legend._level, _fame = step._fame };
        var cards = Node.Require<BeforeAfter>("Cards");
        cards.ShowCards(holder => LegendCard.Add(holder, legend).HideCount(), holder => LegendCard.Add(holder, next).HideCount());
        cards.ShowCaptions(FameName(legend), FameName(next));
        cards.ShowCosts(step._needItem).MarkMissing();
        Node.Require<BonusLines>("Bonuses").Show(step._contentsFunctionData);

        var slot = (legend.GetDesignLegend()?._randomOptionOpenCondition.IndexOf(step._fame) ?? -1) + 1;
        Node.SetText("Cards/Chance", slot > 0 ? Texts.Format(OpensOptionText, slot) : "");
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
        }
        else if (btn.Node.Name == "FameUpBtn")
        {
            Request(btn);
        }
    }

    /// <summary>The step is taken.</summary>
    public void FameUp()
    {
        // A press during the closing motion would buy the step after it.
        _legendId = 0;
        Close();
    }

    private static string FameName(Legend legend) => Texts.Get(legend.GetDesignLegendFame()?._name ?? 0);

    private void Request(UIButton button)
    {
        if (_legendId == 0 || WebConnector.IsReq<WWWFameUpLegend>())
        {
            return;
        }

        if (LegendManager.Instance.IsFameUp(_legendId))
        {
            WebConnector.Add<WWWFameUpLegend>().Send(req => req._legendId = _legendId, button);
        }
        else
        {
            InstanceMsg.AddMsg(NotEnoughText);
        }
    }
}
