namespace Brimoth;

public sealed class WWWTestAchievement : WWWData<TestAchievementReq, TestAchievementAck>;

public sealed class TestAchievementReq : ReqParam;

public sealed class TestAchievementAck : AckParam;
