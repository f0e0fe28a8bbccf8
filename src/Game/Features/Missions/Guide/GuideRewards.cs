using OpenType = Brimoth.DesignShopProductPopup.Data.OpenType;

namespace Brimoth;

/// <summary>
/// What the guide has paid since the press on its bar. Goals that are met already when they come up are claimed one after another, and one
/// reward shows their sum.
/// </summary>
public sealed class GuideRewards : Manager<GuideRewards>
{
    private const float OfferPause = 1;

    private readonly List<ItemReward> _rewards = [];
    private (OpenType Type, int GoalId) _offer;
    private int _goals;
    private bool _hasOpened;

    /// <param name="goalId">Of the goal that has paid them; an offer may come with it.</param>
    /// <param name="hasOpened">The goal has opened something new.</param>
    public void Receive(List<ItemReward> rewards, OpenType offerType, int goalId, bool hasOpened)
    {
        _rewards.AddRange(rewards);
        _goals++;
        _hasOpened |= hasOpened;
        if (PopupShopProductPopup.HasOffer(offerType, goalId))
        {
            _offer = (offerType, goalId);
        }

        // Until this answer is through, its own call would count as a running claim.
        if (GlobalMenu.Instance is { } menu)
        {
            menu.Invoke(GoOn, 0);
        }
        else
        {
            Show();
        }
    }

    /// <summary>Claims the next goal if it is met already, else shows what there was. A change of scene may have cut this short.</summary>
    public void GoOn()
    {
        if (_goals > 0 && !(GuideGoal.Current is { IsReached: true } && GuideGoal.Claim()))
        {
            Show();
        }
    }

    private void Show()
    {
        var (lines, offer, goals, hasOpened) = (ItemReward.Summed(_rewards), _offer, _goals, _hasOpened);
        _rewards.Clear();
        (_offer, _goals, _hasOpened) = (default, 0, false);
        if (lines.Count == 0)
        {
            return;
        }

        if (!hasOpened)
        {
            PopupManager.Open<PopupGuideReward>().InitPopup(lines, goals, ShowOffer);
        }
        else if (lines.Count == 1)
        {
            var popup = PopupManager.Open<PopupMailGet>();
            popup.InitPopup(lines);
            popup.SetShopProductPopup(offer.Type, offer.GoalId);
        }
        else
        {
            PopupManager.Open<PopupMailGetAll>().InitPopup(lines, ShowOffer);
        }

        void ShowOffer()
        {
            if (offer.Type == OpenType.None)
            {
                return;
            }

            // The banner takes no presses away: the player may be in a screen by now.
            if (AutoStageMove.IsScreenOpen)
            {
                GlobalMenu.Instance?.Invoke(ShowOffer, OfferPause);
                return;
            }

            PopupShopProductPopup.Show(offer.Type, offer.GoalId);
        }
    }
}
