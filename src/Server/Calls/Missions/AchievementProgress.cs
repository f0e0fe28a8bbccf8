/*
 * Raises the reported achievement counts; Zip stops at the shorter list, and groups for which
 * Raise returns null are left out of the answer.
 */
namespace Brimoth.GameServer;

public sealed class AchievementProgress : Rule<AchievementProgressReq, AchievementProgressAck>
{
    protected override AchievementProgressAck Answer(Call call, AchievementProgressReq request) => new()
    {
        _achievementDataList =
            [.. request._groupList.Zip(request._curValueList)
                .Select(entry => call.Achievements.Raise(entry.First, entry.Second)).OfType<AchievementData>()],
    };
}
