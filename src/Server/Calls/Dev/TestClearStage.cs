namespace Brimoth.GameServer;

/// <summary>Clears the stages up to one, or forgets those from it on; 0 stands for all. First rewards stay as they are.</summary>
public sealed class TestClearStage : DevRule<TestClearStageReq, TestClearStageAck>
{
    protected override TestClearStageAck Change(Call call, TestClearStageReq request)
    {
        var records = call.Account.Get<GetStageAck>()._list;
        if (request._isReset)
        {
            records.RemoveAll(record => IsNamed(record._worldId) && record._stage >= request._stage);
            call.Stages.GiveFirstWaves();
            return new() { _list = records };
        }

        foreach (var stage in Call.Table<DesignStage>()._data.Where(stage => IsNamed(stage._worldId)))
        {
            if ((request._stage == 0 || stage._stage <= request._stage) && !call.Stages.IsClear(stage._worldId, stage._stage))
            {
                call.Stages.Clear(stage);
            }
        }

        return new() { _list = records };

        bool IsNamed(int worldId) => request._worldId == 0 || request._worldId == worldId;
    }
}
