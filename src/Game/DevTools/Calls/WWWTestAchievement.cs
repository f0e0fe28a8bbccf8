/*
 * Sends an empty request and fetches the missions again afterwards, because the answer carries no
 * records itself.
 */
namespace Brimoth;

public sealed class WWWTestAchievement : DevCall<TestAchievementReq, TestAchievementAck>
{
    protected override void Apply(TestAchievementReq req, TestAchievementAck ack) => WebConnector.Add<WWWGetMission>().Req();
}

public sealed class TestAchievementReq : ReqParam;

public sealed class TestAchievementAck : AckParam;
