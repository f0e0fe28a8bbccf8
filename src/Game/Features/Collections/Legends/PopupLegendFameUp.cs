namespace Brimoth;

/// <summary>Confirms a legend's next fame level, and shows its bonus and price.</summary>
public sealed class PopupLegendFameUp : PopupBase
{
    private const int HighestFameText = 46123;
    private const int OpensOptionText = 821004;

    private int _legendId;

    /// <summary>Null once the fame is raised, so that a press during the closing animation doesn't buy the next one.</summary>
    private DesignLegendFameUp.Data? _next;

    private BeforeAfter Cards => Node.Require<BeforeAfter>("Cards");

    public void InitPopup(int legendId)
    {
        if (LegendManager.Instance.GetLegend(legendId) is not { } legend || legend.GetDesignLegendFameUp()?.Next() is not { } next)
        {
            InstanceMsg.AddMsg(HighestFameText);
            Close();
            return;
        }

        (_legendId, _next) = (legendId, next);
        ShowCards(legend, new Legend { _legendId = legendId, _level = legend._level, _fame = next._fame });
        Node.Require<BonusLines>("Bonuses").Show(next._contentsFunctionData);
        var button = Node.Require<PriceButton>("FameUpBtn");
        button.OnPay(Request);
        button.Show(next._needItem);
        UpdateItem();
    }

    /// <summary>The battle behind the popup may drop what is missing.</summary>
    public override void UpdateItem()
    {
        if (_next is not null)
        {
            Cards.ShowCosts(_next._needItem).MarkMissing();
        }
    }

    /// <summary>The server has raised the fame.</summary>
    public void FameUp()
    {
        _next = null;
        Close();
    }

    private static string FameName(Legend legend) => Texts.Get(legend.GetDesignLegendFame()?._name ?? 0);

    private void ShowCards(Legend before, Legend after)
    {
        Cards.ShowCards(holder => LegendCard.Add(holder, before).HideCount(), holder => LegendCard.Add(holder, after).HideCount());
        Cards.ShowCaptions(FameName(before), FameName(after));
        var openedSlot = (before.GetDesignLegend()?._randomOptionOpenCondition.IndexOf(after._fame) ?? -1) + 1;
        Node.SetText("Cards/Chance", openedSlot > 0 ? Texts.Format(OpensOptionText, openedSlot) : "");
    }

    private void Request(UIButton button)
    {
        if (_next is not null && !WebConnector.IsReq<WWWFameUpLegend>())
        {
            WebConnector.Add<WWWFameUpLegend>().Send(req => req._legendId = _legendId, button);
        }
    }
}
