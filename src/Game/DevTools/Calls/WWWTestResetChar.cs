namespace Brimoth;

public sealed class WWWTestResetChar : DevCall<TestResetCharReq, TestResetCharAck>
{
    protected override void Apply(TestResetCharReq req, TestResetCharAck ack)
    {
        // The battle can't do without its hero for a single frame, so the store is emptied only when the rest is known.
        var load = WebConnector.Add<WWWGetCharacters>();
        load._callBack = _ =>
        {
            if (load.IsApplied)
            {
                Inventory._char.Clear();
                Inventory._char.IsLoaded = true;
                Inventory.Add(load.GetAck()._chars);
                UpdateBonuses();
            }
        };
        load.Req();
    }
}

public sealed class TestResetCharReq : ReqParam;

public sealed class TestResetCharAck : AckParam;
