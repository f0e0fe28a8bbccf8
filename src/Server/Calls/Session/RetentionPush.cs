/*
 * Mails the gifts whose time window, counted from the creation of the account, is open now, and
 * reports them in the answer. The id of the last gift paid is saved, so that none is paid twice.
 */
namespace Brimoth.GameServer;

/// <summary>A gift for whoever comes back when called, each once.</summary>
public sealed class RetentionPush : Rule<RetentionPushReq, RetentionPushAck>
{
    protected override RetentionPushAck Answer(Call call, RetentionPushReq request)
    {
        // Without a saved value this leaves 0, so every positive id is still open.
        _ = int.TryParse(call.Account.Find(SaveType.RetentionPush)?._value, out var last);
        var answer = new RetentionPushAck();
        // The saved id is a high mark, which is why the rows are taken in ascending order.
        foreach (var row in Call.Table<DesignRetentionPush>()._data.Where(row => row._enable && row._time >= 0
            && row._id > last).OrderBy(row => row._id))
        {
            if (call.Now < call.User._createTime.AddMinutes(row._time) || call.Now > row.GetEnd(call.User._createTime))
            {
                continue;
            }

            var rewards = row._rewardType.Zip(row._rewardValue, (item, count) => new ItemReward(item, count)).ToList();
            rewards.ForEach(reward => call.Mail(reward._itemId, reward._count, row._mailId));
            answer._rewardList.Add(new() { _designId = row._id, _rewardItemList = rewards });
            call.Account.Set(SaveType.RetentionPush, $"{row._id}", call.Now);
        }

        return answer;
    }
}
