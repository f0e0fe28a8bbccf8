/*
 * Returns the account's monthly packages and mails the goods of the present day for those that
 * have a reward due. The day's flag and the time are then written into the package itself.
 */
namespace Brimoth.GameServer;

/// <summary>Monthly packages. Asked for alone, it also pays what today brings.</summary>
public sealed class GetShopMonthly : Rule<GetShopMonthlyReq, GetShopMonthlyAck>
{
    protected override GetShopMonthlyAck Answer(Call call, GetShopMonthlyReq request)
    {
        var packages = call.Account.Get<GetShopMonthlyAck>()._list;
        var answer = new GetShopMonthlyAck { _list = packages };
        var rewards = Call.Table<DesignShopReward>();
        // Inside a batch nothing is paid, and the list is only read.
        foreach (var package in packages.Where(package => !call.IsBatch && package.IsReward(call.Now)))
        {
            // The day counts from 1, so its flag lies at day - 1.
            var day = package.GetCurrentDayCount(call.Now);
            if (rewards.GetShopReward(package._shopId, day) is { } row)
            {
                call.Mail(row._rewards, row._mailId);
            }

            package._rewardByDay[day - 1] = true;
            package._lastRewardTime = call.Now;
            answer._isReward = true;
        }

        return answer;
    }
}
