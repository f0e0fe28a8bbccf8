namespace Brimoth;

public sealed class WWWTestGuildBossRankInit : WWWData<TestGuildBossRankInitReq, TestGuildBossRankInitAck>;

public sealed class TestGuildBossRankInitReq : ReqParam;

public sealed class TestGuildBossRankInitAck : AckParam;
