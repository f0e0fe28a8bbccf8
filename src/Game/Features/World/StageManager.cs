using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;
using WorldType = Brimoth.DesignWorld.Data.NormalWorldType;

namespace Brimoth;

/// <summary>
/// Which stages the player has cleared, and all that follows from it. The server decides what is cleared. The rules that
/// it shares, menus among them, are <see cref="StageRules"/>.
/// </summary>
public sealed partial class StageManager : BonusManager<StageManager>, IStageRecords
{
    /// <summary>The number of the last stage of every normal world.</summary>
    public const int LastNormalStage = 6;

    private readonly OrderedDictionary<int, SortedDictionary<int, Stage>> _stage = [];
    private readonly Dictionary<WorldMapType, List<int>> _clearNormalWorld = [];
    private readonly OrderedDictionary<int, StageReward> _stageReward = [];
    private readonly Dictionary<(int WorldId, int StageId), StatGetStage> _stageStat = [];
    private readonly List<int> _normalWorldOpenAlert = [];
    private readonly ClearStageData _clearStageData = new();
    private List<int>? _trialNewData;

    /// <summary>The stage just finished was not cleared before.</summary>
    public bool _isFirstClear;

    /// <summary>The number of players behind the stage statistics.</summary>
    public long _totalUser = 1;

    /// <summary>When the statistics arrived.</summary>
    public DateTime _stageStatUpdateTime = Util.GetCurrentTime().AddDays(-1);

    // ---- Clears

    public bool IsClear(DesignStage.Data row) => IsClear(row._worldId, row._stage);

    public bool IsClear(int worldId, int stage) => GetStage(worldId, stage) is not null;

    public Stage? GetStage(int worldId, int stage) => GetStage(worldId)?.GetValueOrDefault(stage);

    /// <summary>By number; null for a world without clears.</summary>
    public SortedDictionary<int, Stage>? GetStage(int worldId) => _stage.GetValueOrDefault(worldId);

    public Stage? GetStage(DesignStage.Data row) => GetStage(row._worldId, row._stage);

    public Stage? GetMaxClearStage(int worldId) => GetStage(worldId)?.Values.LastOrDefault();

    /// <summary>The highest number cleared.</summary>
    public int GetLastStage(int worldId) => GetMaxClearStage(worldId)?._stage ?? 0;

    public int GetStageClearCount(int worldId, int stage) => GetStage(worldId, stage)?._playCount ?? 0;

    public int IsClearCount(int worldId) => GetStage(worldId)?.Count ?? 0;

    int IStageRecords.PlayCount(int worldId, int stage) => GetStageClearCount(worldId, stage);

    int IStageRecords.ClearCount(int worldId) => IsClearCount(worldId);

    /// <summary>The cleared stages of each world of a kind; null for none.</summary>
    public OrderedDictionary<int, SortedDictionary<int, Stage>>? GetClearList(WorldMapType worldMapType)
    {
        var list = new OrderedDictionary<int, SortedDictionary<int, Stage>>(
            _stage.Where(world => TableManager.Get<DesignWorld>()?.GetData(world.Key)?._worldMapType == worldMapType));
        return list.Count > 0 ? list : null;
    }

    /// <summary>The worlds of a normal line whose last stage is cleared, in that order.</summary>
    public List<int> GetClearNormalWorld(WorldMapType worldMapType) => _clearNormalWorld.GetValueOrDefault(worldMapType) ?? [];

    public int GetMaxClearNormalWorld(WorldMapType worldMapType) => GetClearNormalWorld(worldMapType).DefaultIfEmpty().Max();

    // ---- Updates from server answers

    public void SetStageList(List<Stage> list, bool withClear, bool contentsFunctionDataUpdate)
    {
        if (withClear)
        {
            Clear();
        }

        list.ForEach(Store);
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction();
        }
    }

    public void SetStage(Stage? record, bool contentsFunctionDataUpdate)
    {
        if (record is null)
        {
            return;
        }

        Store(record);
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction();
        }
    }

    public void SetStageRewardList(List<StageReward> list)
    {
        _stageReward.Clear();
        list.ForEach(reward => _stageReward[reward._stageId] = reward);
    }

    /// <summary>The reward of a first clear is taken.</summary>
    public void SetStageReward(int stageId) => _stageReward.TryAdd(stageId, new()
    {
        _stageId = stageId,
        _firstReward = true,
        _createTime = Util.GetCurrentTime(),
    });

    public StageReward? GetStageReward(int stageId) => _stageReward.GetValueOrDefault(stageId);

    /// <summary>The stages whose first clear was rewarded.</summary>
    public IEnumerable<int> RewardedStageIds => _stageReward.Keys;

    private void Store(Stage record)
    {
        if (!_stage.TryGetValue(record._worldId, out var stages))
        {
            _stage[record._worldId] = stages = [];
        }

        stages[record._stage] = record;
        if (record._stage != LastNormalStage || record.GetDesignWorld() is not { } world || !world.IsNormalWorld())
        {
            return;
        }

        if (!_clearNormalWorld.TryGetValue(world._worldMapType, out var worlds))
        {
            _clearNormalWorld[world._worldMapType] = worlds = [];
        }

        if (!worlds.Contains(world._id))
        {
            worlds.Add(world._id);
        }
    }

    private void Clear()
    {
        _stage.Clear();
        _clearNormalWorld.Clear();
        _trialNewData = null;
        _lastPlayStageId = -1;
        _lastLoss = default;
        ClearAutoNextStage();
        ClearNormalAutoNextStage();
        if (_playerId != Global.Instance._User._id)
        {
            (_playerId, _playStageId) = (Global.Instance._User._id, FirstStage);
        }
    }

    // ---- Rules

    public bool IsActive(int worldId) => IsActive(worldId, 1);

    public bool IsActive(int worldId, int stage) => this.IsActive(worldId, stage, Util.GetCurrentTime());

    /// <summary>The next one to play.</summary>
    public bool IsCurrent(int worldId, int stage) => !IsClear(worldId, stage) && (stage == 1 || IsClear(worldId, stage - 1));

    /// <summary>For a stage of a normal world.</summary>
    public bool IsOpenNormal(DesignStage.Data? row) => row is not null && StageRules.IsOpen(this, row);

    /// <summary>The player has seen the story.</summary>
    public bool IsClearScenario(string scenario) =>
        IsSeen(ClientSave.eType.ClearWorldScenario, TableManager.Get<DesignWorld>()?.GetClearScenarioWorldId(scenario))
        || IsSeen(ClientSave.eType.WorldScenario, TableManager.Get<DesignWorld>()?.GetScenarioWorldId(scenario))
        || IsSeen(ClientSave.eType.StageScenario, TableManager.Get<DesignStage>()?.GetScenarioStageId(scenario));

    public bool IsOpenTreasure() =>
        TableManager.Get<DesignGameConfig>()?._openMenuTreasure is [{ Length: > 0 } scenario, ..] && IsClearScenario(scenario);

    private static bool IsSeen(ClientSave.eType save, int? id) =>
        id > 0 && Global.Instance._gameData.IsClientSave((int)save + id.Value);

    /// <summary>There is an event to play.</summary>
    public bool IsEventWorld() => TableManager.Get<DesignLabyrinth>()?.GetActiveList()?.Count > 0 || GetFistEventStageStage() != 0;

    /// <summary>The first stage of the first event world that the player may enter; 0 for none.</summary>
    public int GetFistEventStageStage()
    {
        var worlds = TableManager.Get<DesignWorld>();
        for (var type = WorldMapType.Event; type <= WorldMapType.Scarecrow_Custom; type++)
        {
            if (worlds?.GetWorldMapTypeList(type)?.Find(row =>
                row._openLevel <= Global.Instance.GetUserLevel() && IsActive(row._id)) is { } world)
            {
                return TableManager.Get<DesignStage>()?.GetStage(world._id, 1)?._id ?? 0;
            }
        }

        return 0;
    }

    /// <summary>The stage that the next promotion requires is cleared.</summary>
    public bool IsPromotionNew()
    {
        var stages = TableManager.Get<DesignStage>();
        return (TableManager.Get<DesignWorld>()?._promotionWorldIdList ?? []).Exists(world =>
            stages?.GetStage(world, GetLastStage(world) + 1) is { _startCondition: DesignStage.Data.Condition.WorldId } next
            && this.IsClearStage(next._startConditionValue));
    }

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddStages(this);

    // ---- Trial worlds that the player has not looked at

    /// <param name="worldId">-1 for any that is released.</param>
    public bool IsTrialNew(int worldId) => worldId >= 0 ? !IsTrialSeen(worldId) : !ReleasedTrials().All(IsTrialSeen);

    public void UpdateTrialNew()
    {
        TrialSeen.AddRange(ReleasedTrials().Except(TrialSeen).ToList());
        Option.UpdateTrialNew(TrialSeen);
    }

    /// <summary>This device remembers it; a trial that was won in was seen on another.</summary>
    private bool IsTrialSeen(int worldId) => TrialSeen.Contains(worldId) || GetLastStage(worldId) > 0;

    private List<int> TrialSeen => _trialNewData ??= Option.GetTrialNew();

    private static IEnumerable<int> ReleasedTrials() => (TableManager.Get<DesignWorld>()?._trialWorldIdList ?? [])
        .Where(static world => TableManager.Get<DesignStage>()?.GetStage(world, 1) is { WaitsForItself: false });

    // ---- The lines of normal worlds

    public void InitNormalWorldOpenAlert()
    {
        _normalWorldOpenAlert.Clear();
        _normalWorldOpenAlert.AddRange(Option.GetNormalWorldOpenAlert());
    }

    /// <summary>The player knows that the line is open.</summary>
    public void SaveNormalWorldOpenAlert(WorldType type)
    {
        if (!IsNormalWorldOpenAlert(type))
        {
            _normalWorldOpenAlert.Add((int)type);
            Option.UpdateNormalWorldOpenAlert(_normalWorldOpenAlert);
        }
    }

    public bool IsNormalWorldOpenAlert(WorldType type) => _normalWorldOpenAlert.Contains((int)type);

    public bool IsOpenNormalWorld(WorldType type) =>
        TableManager.Get<DesignWorld>()?.GetNormalFirstStage(type) is { } first
            && IsOpenNormal(TableManager.Get<DesignStage>()?.GetData(first));

    // ---- Statistics

    public void SetStageStat(List<StatGetStage> list)
    {
        foreach (var stat in list)
        {
            _stageStat[(stat._worldId, stat._stageId)] = stat;
        }
    }

    public StatGetStage? GetStageStat(int worldId, int stageId) => _stageStat.GetValueOrDefault((worldId, stageId));

    public void CalcClearStageData() => _clearStageData.UpdateData(_stage);

    public ClearStageData GetClearStageData() => _clearStageData;

    /// <summary>How much the player has cleared, counted in several ways.</summary>
    public sealed class ClearStageData
    {
        private readonly Dictionary<ClearType, Dictionary<int, int>> _clearStageList = [];

        public enum ClearType
        {
            /// <summary>Stages cleared, by world.</summary>
            Clear_Stage = 0,

            /// <summary>Stages cleared, by their attribute.</summary>
            Attribute_Stage = 1,

            /// <summary>All stages together, under the key 0.</summary>
            Victory_Type_Stage = 2,
        }

        public void UpdateData(IEnumerable<KeyValuePair<int, SortedDictionary<int, Stage>>> stages)
        {
            _clearStageList.Clear();
            foreach (var (worldId, cleared) in stages)
            {
                AddClearStageData(worldId, cleared, ClearType.Clear_Stage);
            }
        }

        public void AddClearStageData(int worldId, SortedDictionary<int, Stage> stages, ClearType type)
        {
            if (type != ClearType.Clear_Stage)
            {
                foreach (var stage in stages.Values)
                {
                    AddClearStageData(stage, type);
                }
            }
            else if (stages.Count > 0)
            {
                CountsOf(type)[worldId] = stages.Count;
            }
        }

        public void AddClearStageData(Stage record, ClearType type)
        {
            if (record.GetDesignStage() is { } row)
            {
                var key = type == ClearType.Attribute_Stage ? row._attribute : 0;
                CountsOf(type)[key] = GetClearType(type, key) + 1;
            }
        }

        public Dictionary<int, int> GetClearType(ClearType type) => _clearStageList.GetValueOrDefault(type) ?? [];

        public int GetClearType(ClearType type, int key) => GetClearType(type).GetValueOrDefault(key);

        private Dictionary<int, int> CountsOf(ClearType type) =>
            _clearStageList.TryGetValue(type, out var counts) ? counts : _clearStageList[type] = [];
    }
}
