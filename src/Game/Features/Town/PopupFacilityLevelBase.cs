/*
 * Draws a facility's current and next level from rows that the subclass supplies through GetRow
 * and ShowLevels. UpdateInfo redraws the whole screen and ends in UpdateItem, which judges the
 * price alone. LevelUpAck plays the effect on the head card, then redraws from the new level.
 */
namespace Brimoth;

/// <summary>The screen of a facility that has levels: what it gives now and at the next one, and the price.</summary>
public abstract class PopupFacilityLevelBase<TRow> : PopupFacilityBase where TRow : TrackRow<TRow>
{
    private PriceButton LevelUpButton => Node.Require<PriceButton>("AniRoot/Buttons/LvUpBtn");

    protected BonusLines Lines => Node.Require<BonusLines>("AniRoot/Contents/Lines");

    private TRow Row => GetRow(Level) ?? throw new KeyNotFoundException($"Facility {Facility.id} has no level {Level}.");

    public override void InitPopup(CompFacility compFacility)
    {
        base.InitPopup(compFacility);
        // Owned is read when the request is sent, not when the handler is attached. It may be null
        // for a locked facility, whose buttons the base class hides.
        LevelUpButton.OnPayHeld(button => WebConnector.Add<WWWLevelUpTownFacility>().Send(req => req._facility = Owned!, button));
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        var next = Row.Next();
        ShowLevels(Row, next);
        // At the highest level there is no next row, so the current row names the currency.
        Node.Require<CurrencyBar>("AniRoot/MoneyPositon").Show((next ?? Row)._needItem.Keys.Take(1));
        UpdateItem();
    }

    public override void UpdateItem()
    {
        if (Row.Next() is not { } next)
        {
            LevelUpButton.ShowMax();
        }
        else if (CheckConsume.CheckConsumeResult(next._needItem))
        {
            LevelUpButton.Show(next._needItem);
        }
        else
        {
            LevelUpButton.ShowBarred(next._needItem);
        }
    }

    public void LevelUpAck()
    {
        Head.LevelUpAck();
        UpdateInfo();
    }

    protected abstract TRow? GetRow(int level);

    /// <param name="next">Null at the highest level.</param>
    protected abstract void ShowLevels(TRow now, TRow? next);
}
