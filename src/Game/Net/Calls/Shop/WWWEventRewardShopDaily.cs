/*
 * Collects the rewards of the daily shop event and applies the reply. Ack stores the new event
 * data, turns the reward mark off and asks for the storage list, then shows what was collected if
 * the reply names events.
 */
namespace Brimoth;

public sealed class WWWEventRewardShopDaily : WWWData<EventRewardShopDailyReq, EventRewardShopDailyAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        // This runs on failed replies as well, where Ack has no part: the stored request time is
        // blanked first, then the base class decides how the result is handled.
        if (ack._result != STATE.STATE_SUCCESS)
        {
            Option.SetOption(Option.OptionType.EventShopDailyReqTime, "");
        }

        return base.GetAckState(ack);
    }

    protected override void Ack(EventRewardShopDailyReq req, EventRewardShopDailyAck ack)
    {
        var state = Global.Instance._shopDailyReward;
        state.SetData(ack._datas);
        state.SetRewardState(false);
        WebConnector.Add<WWWGetLastStorage>().Req();
        if (ack._designIds.Count > 0)
        {
            PopupManager.Open<PopupShop7dRewardGet>().InitPopup(ack._designIds, ack._days);
            // The event screen may be closed, hence the null check; SetData has run by now, so a
            // refresh meets the new days.
            PopupManager.Find<PopupShop7dPopup>()?.UpdateUI(Init: false);
        }

        UpdateInventory();
    }
}

public sealed class EventRewardShopDailyReq : ReqParam
{
    /// <summary>One entry a day collected; empty for everything that waits.</summary>
    public List<int> _designIds = [];
    public List<int> _days = [];
}

public sealed class EventRewardShopDailyAck : AckParam
{
    public List<EventShopDaily>? _datas;
    public List<int> _designIds = [];
    public List<int> _days = [];
}
