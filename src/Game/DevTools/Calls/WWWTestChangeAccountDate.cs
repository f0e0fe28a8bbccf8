/*
 * Sends a shift of the account's date in days, hours and minutes, then leaves for the title scene
 * instead of adjusting the running game.
 */
namespace Brimoth;

public sealed class WWWTestChangeAccountDate : DevCall<TestChangeAccountDateReq, TestChangeAccountDateAck>
{
    protected override void Apply(TestChangeAccountDateReq req, TestChangeAccountDateAck ack) => SceneDirector.AbortToScene(SceneNames.Title);
}

public sealed class TestChangeAccountDateReq : ReqParam
{
    public int _changeDay;
    public int _changeHour;
    public int _changeMin;
}

public sealed class TestChangeAccountDateAck : AckParam;
