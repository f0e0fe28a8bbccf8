/*
 * Sends an empty request, whose answer only closes the developer popups.
 */
namespace Brimoth;

public sealed class WWWTestGuildBossRankInit : DevCall<TestGuildBossRankInitReq, TestGuildBossRankInitAck>;

public sealed class TestGuildBossRankInitReq : ReqParam;

public sealed class TestGuildBossRankInitAck : AckParam;
