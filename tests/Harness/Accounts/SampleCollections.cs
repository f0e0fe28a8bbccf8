namespace Brimoth.Harness;

/// <summary>Puts collectibles into a sample account.</summary>
public static class SampleCollections
{
    public static void AddLegend(this Call call, int legendId, int level = 1, int fame = 0, bool isWorn = false)
    {
        var legends = call.Account.Get<GetLegendAck>();
        legends._legendList.Add(new() { _legendId = legendId, _level = level, _fame = fame });
        if (isWorn)
        {
            legends._legendEquipId.Add(legendId);
        }
    }

    /// <summary>The relics from that id on, at these levels.</summary>
    public static void AddRelics(this Call call, int firstId, params int[] levels) => call.Account.Get<GetRelicAck>()._relicList
        .AddRange(levels.Select((level, i) => new Relic { _relicId = firstId + i, _level = level }));

    public static void AddKeepMark(this Call call, int id, int level, int failures = 0) =>
        call.Account.Get<GetKeepMarkAck>()._list.Add(new() { _designId = id, _level = level, _failCount = failures });

    /// <summary>Marks all stages that give room for a treasure as rewarded, and returns the room.</summary>
    public static int EarnTreasureRoom(this Call call)
    {
        var stageIds = Call.Table<DesignStage>()._data.Where(stage => stage.plusTreasureCount > 0).Select(stage => stage._id).ToList();
        call.Account.Get<GetStageAck>()._listReward = stageIds.ConvertAll(id => new StageReward { _stageId = id });
        return TreasureRules.GetMaxCount(stageIds);
    }

    /// <summary>The first treasures, at these levels.</summary>
    public static void SetTreasures(this Call call, params int[] levels) => call.Account.Get<GetTreasureAck>()._list =
        [.. levels.Select((level, i) => new TreasureData { _treasureId = i + 1, _level = level, _createTime = call.Now })];

    /// <summary>The first pets, at these levels.</summary>
    public static void SetPets(this Call call, params int[] levels) =>
        call.Account.Get<GetPetAck>()._datas = [.. levels.Select((level, i) => new Pet { _designId = i + 1, _level = level })];

    public static void SetPetTeam(this Call call, params long[] petIds) => call.Account.Get<GetEquipAck>()._datas
        .Add(new() { _type = (int)Equip.eType.Pet, _slot = 1, _equips = [.. petIds, .. new long[Equip._dbCount - petIds.Length]] });

    /// <summary>Stones of these grades, five in a line; they are numbered from 9001.</summary>
    public static void SetSoulStones(this Call call, params int[] grades)
    {
        var board = call.Account.Get<GetSoulStoneAck>();
        board._soulStones = [.. grades.Select((grade, i) => new SoulStone
        {
            _idx = 9001 + i,
            _designId = 3000 + grade,
            _posX = -260 + (i % 5 * 104),
            _posY = 180 - (i / 5 * 110) - (i % 2 * 24),
        })];
        board._soulStoneAcquireds = [.. grades.Distinct().Select(grade => new SoulStoneAcquired { _designId = 3000 + grade })];
    }
}
