/*
 * Pays all rewards of a banner event in one go, once, and only after the stage that opens it is
 * cleared.
 */
namespace Brimoth.GameServer;

public sealed class TakeBannerReward : Rule<EventBannerRewardReq, EventBannerRewardAck>
{
    protected override EventBannerRewardAck Answer(Call call, EventBannerRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventBannerReward>(request._eventIdx, EventList.eventType.bannerReward);
        var row = (EventBannerReward.Data)item._dataList[0];
        // An _openStage that has no row in the stage table sets no condition.
        if (Call.Table<DesignStage>().GetData(row._openStage) is { } stage && !call.Stages.IsClear(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.StageClosed);
        }

        var record = events.Of(item);
        // There is nothing to choose here, so any entry at all means that the reward was taken.
        // The entry added below carries only the time.
        if (record._list.Count > 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        record._list.Add(new() { _rewardTime = call.Now });
        return events.Give<EventBannerRewardAck>(record,
            row._rewardList.Select(reward => (reward._itemId, reward._itemCount, reward._mailboxId)));
    }
}
