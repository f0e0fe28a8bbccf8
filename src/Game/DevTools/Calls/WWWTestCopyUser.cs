/*
 * Sends a user's id and key with a live flag; the answer carries nothing, so the game returns to
 * the title scene.
 */
namespace Brimoth;

public sealed class WWWTestCopyUser : DevCall<TestCopyUserReq, TestCopyUserAck>
{
    protected override void Apply(TestCopyUserReq req, TestCopyUserAck ack) => SceneDirector.AbortToScene(SceneNames.Title);
}

public sealed class TestCopyUserReq : ReqParam
{
    public bool _isLive;
    public int _userId;
    public string? _userKey;
}

public sealed class TestCopyUserAck : AckParam;
