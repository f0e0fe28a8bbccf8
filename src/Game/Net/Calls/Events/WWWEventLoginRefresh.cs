/*
 * Fetches the player's progress in login events, which arrives as JSON text inside the answer.
 * Each record replaces the progress of its own event in the event manager, and the event popup
 * refreshes once after the loop.
 */
namespace Brimoth;

public sealed class WWWEventLoginRefresh : WWWData<EventLoginRefreshReq, EventLoginRefreshAck>
{
    /// <inheritdoc cref="WWWEventReward{TReq, TAck}.GetAckState"/>
    protected override bool GetAckState(AckParam ack) => ack._result != STATE.STATE_NOT_SYNC && base.GetAckState(ack);

    protected override void Ack(EventLoginRefreshReq req, EventLoginRefreshAck ack)
    {
        // A serialized null arrives as the text "null" and would leave no object to take _userData
        // from. Nothing changes in that case, so the popup is not refreshed either.
        if (ack._userDataList is null or "" or "null")
        {
            return;
        }

        foreach (var record in WireJson.Read<EventLoginRefreshAck.ConvertJsonData>(ack._userDataList)._userData)
        {
            Global.Instance._eventManager.ChangeUserData(record._eventIdx, record);
        }

        PopupEvent.Refresh();
    }
}

public sealed class EventLoginRefreshReq : ReqParam;

public sealed class EventLoginRefreshAck : AckParam
{
    public List<ItemReward> _rewardList = [];

    /// <summary>A <see cref="ConvertJsonData"/> as JSON text.</summary>
    public string _userDataList = "";

    public sealed class ConvertJsonData
    {
        public List<EventLoginUserData> _userData = [];
    }
}
