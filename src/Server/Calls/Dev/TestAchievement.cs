/*
 * Empties the account's achievement records in place, whatever the request holds, and answers with
 * nothing.
 */
namespace Brimoth.GameServer;

public sealed class TestAchievement : DevRule<TestAchievementReq, TestAchievementAck>
{
    protected override TestAchievementAck Change(Call call, TestAchievementReq request)
    {
        call.Missions.Records._achievementList.Clear();
        return new();
    }
}
