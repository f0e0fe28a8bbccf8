namespace Brimoth;

public sealed class WWWTest : DevCall<TestReq, TestAck>
{
    /// <summary>The league is fetched once a day, unless it is forgotten.</summary>
    protected override void Apply(TestReq req, TestAck ack) => GuildBattleManager.Instance.Clear();
}

public sealed class TestReq : ReqParam
{
    /// <summary>1 and 2 move the guild league on.</summary>
    public int _type;
}

public sealed class TestAck : AckParam;
