/*
 * Shows the gifts of a banner event and lets the player claim them with one button. UpdateState
 * draws the button as open or taken, and Claim checks the banner's stage before it sends the ids
 * of the event and its record.
 */
namespace Brimoth;

/// <summary>A poster with a present that everybody may take once.</summary>
public sealed class EventViewBannerReward : EventViewOfKind<EventBannerReward, EventBannerReward.Data, EventBannerRewardUserData>
{
    private const int TakenText = 825027;

    private PriceButton Button => Node.Require<PriceButton>("Button_Move");

    protected override void Build() => Button.OnPay(Claim);

    protected override void UpdateState()
    {
        var isTaken = _eventList.IsTaken();
        Node.Require<RewardRow>("Rewards").Show(_data._rewardList.Select(gift => new ItemReward(gift._itemId, gift._itemCount)), isTaken);
        // Without a button record the gifts are still shown, but there is nothing to press.
        Button.Node.SetActive(_data._buttonList.Count > 0);
        if (BannerButton.Choose(_data._buttonList) is { } button)
        {
            Button.Caption = Texts.Get(button._buttonLangId);
        }

        // Must come after the caption above, which the taken text replaces.
        if (isTaken)
        {
            Button.Caption = Texts.Get(TakenText);
            Button.ShowOff(Texts.Get(Texts.AlreadyTaken));
        }
        else
        {
            Button.ShowPlain();
        }
    }

    protected override void UpdateRemainTimeLabel() => TimeLabels.ShowPeriod(_data._bannerStartTime, _eventList._eventEndTime);

    private void Claim(UIButton button)
    {
        // The check shows its own toast, so a refusal needs no further message here.
        if (BannerButton.CheckOpenStage(_data._openStage))
        {
            WebConnector.Add<WWWEventBannerReward>().Send(req => (req._eventIdx, req._id) = (_data._eventIdx, _data._idx), button);
        }
    }
}
