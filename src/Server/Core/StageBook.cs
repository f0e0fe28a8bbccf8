namespace Brimoth.GameServer;

/// <summary>The stages of an account.</summary>
public sealed class StageBook(Account account) : IStageRecords
{
    private readonly GetStageAck _records = account.Get<GetStageAck>();

    public Stage? Find(int worldId, int stage) =>
        _records._list.Find(record => record._worldId == worldId && record._stage == stage);

    public int PlayCount(int worldId, int stage) => Find(worldId, stage)?._playCount ?? 0;

    public bool IsClear(int worldId, int stage) => Find(worldId, stage) is not null;

    public int ClearCount(int worldId) => _records._list.Count(record => record._worldId == worldId);

    /// <summary>A world of patterns pays from the moment it opens: its first wave counts as cleared, though never played.</summary>
    public void GiveFirstWaves()
    {
        var worlds = Call.Table<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.Pattern) ?? [];
        foreach (var wave in worlds.Select(world => Call.Table<DesignStage>().GetStage(world._id, 1)).OfType<DesignStage.Data>())
        {
            Clear(wave, times: 0);
        }
    }

    /// <summary>Counts clears; the first makes the record, which is what "cleared" means.</summary>
    public Stage Clear(DesignStage.Data stage, int times = 1)
    {
        var record = _records._list.FindOrAdd(
            other => other._worldId == stage._worldId && other._stage == stage._stage,
            () => new() { _idx = stage._id, _userId = account.Id, _worldId = stage._worldId, _stage = stage._stage });
        record._playCount = (int)Math.Min(int.MaxValue, (long)record._playCount + times);
        return record;
    }

    /// <summary>The rewards of the first clear, once; empty from then on.</summary>
    public List<ItemReward> TakeFirstReward(DesignStage.Data stage, DateTime now)
    {
        if (stage._firstRewardItemType.Count == 0 || _records._listReward.Exists(taken => taken._stageId == stage._id))
        {
            return [];
        }

        _records._listReward.Add(new()
        {
            _userId = account.Id,
            _stageId = stage._id,
            _worldId = stage._worldId,
            _stageNum = stage._stage,
            _firstReward = true,
            _createTime = now,
        });
        return [.. stage._firstRewardItemType.Zip(stage._firstRewardItemValue, (item, count) => new ItemReward(item, count))];
    }
}
