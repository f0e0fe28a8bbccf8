using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// Rolls the drops of each kill and shows them at once. The kills go to the server in batches, with the seeds of their rolls;
/// when it has paid one, its drops fly to the hero.
/// </summary>
public sealed class BattleRewardManager : SceneService<BattleRewardManager>
{
    private const float REWARD_UPDATE_TIME = 6;
    private const float REWARD_UPDATE_SLEEPMODE_TIME = 60;
    private const int REWARD_INDEX_COUNT = 10_000_000;

    private readonly Dictionary<int, RewardData> _dataList = [];
    private readonly Stack<RewardData> _poolData = new();

    /// <summary>Kills by monster that have not been reported to the missions yet.</summary>
    private readonly Dictionary<int, int> _deadMonsterList = [];

    private BattleData _battleData = null!;
    private DropItems _drops = null!;
    private float _updateRequestTime;
    private int _rewardIndex = 1;

    /// <summary>0 once the scene is being left: an answer that came in the next scene would meet other kills under these indexes.</summary>
    private int _stageId;

    /// <summary>Kills that the server has not paid yet.</summary>
    public int PendingCount => _dataList.Count;

    public void Init(BattleData battleData)
    {
        _battleData = battleData;
        _stageId = Global.Instance._battleInfo._stageId;
        _drops = new DropItems(battleData);
        SetRequestTime();
    }

    /// <summary>The party's hero rolls, also for a kill that comes after his death.</summary>
    public void AddReward(BattleObjectHero kill)
    {
        if (PartyManager.Instance.GetCurrentPartyBattleCharacter() is not { } hero)
        {
            return;
        }

        var monster = kill._designCharacter;
        var record = FindRewardData();
        record._rewardIndex = _rewardIndex;
        record._characterId = monster._id;
        record._randomSeed = Global.Instance.GetRandomSeed();
        monster.GetRandomReward(record._rewards, record._randomSeed, hero, _battleData._designStage);
        _drops.AddDropItem(record._rewards, kill.LookPosition, record._drops);
        _dataList[_rewardIndex] = record;
        _rewardIndex = (_rewardIndex % REWARD_INDEX_COUNT) + 1;
        _deadMonsterList[monster._id] = _deadMonsterList.GetValueOrDefault(monster._id) + 1;
    }

    /// <summary>Sends the kills that are not on their way yet.</summary>
    public void RewardRequest()
    {
        SetRequestTime();
        var unsent = _dataList.Values.Where(record => !record._isReq).OrderBy(record => record._rewardIndex).ToList();
        if (unsent.Count == 0 || _stageId <= 0 || !WebConnector.IsActive())
        {
            return;
        }

        unsent.ForEach(record => record._isReq = true);
        WebConnector.Add<WWWBattleReward>().Send(req => (req._stageId, req._reqDataList) = (_stageId, unsent.ConvertAll(ToRequest)));
        ReportKills();
    }

    /// <summary>Sends the last batch of this battle. The scene change waits for its answer.</summary>
    public void StageMoveRequest()
    {
        RewardRequest();
        _stageId = 0;
    }

    public void BattleRewardAck(List<BattleRewardAckData> ackDataList)
    {
        foreach (var paid in ackDataList)
        {
            if (_dataList.GetValueOrDefault(paid._rewardIndex) is { _isReq: true } record)
            {
                BattleRecordManager.Instance._rewardRecord.AddReward(record._rewards);
                _drops.AckDropItem(record._drops);
                Release(record);
            }
        }
    }

    /// <summary>The batch was lost or refused: the next one carries its kills again.</summary>
    public void BattleRewardReqReset(List<BattleRewardReqData> reqDataList) =>
        reqDataList.ForEach(kill => _dataList.GetValueOrDefault(kill._rewardIndex)?._isReq = false);

    /// <summary>The account is gone, and nothing more is sent for it.</summary>
    public void ClearReward()
    {
        _dataList.Clear();
        _stageId = 0;
    }

    protected override void OnUpdate()
    {
        if ((_updateRequestTime -= Time.Delta) <= 0)
        {
            RewardRequest();
        }
    }

    private static BattleRewardReqData ToRequest(RewardData record) =>
        new() { _characterId = record._characterId, _rewardIndex = record._rewardIndex, _randomSeed = record._randomSeed };

    private RewardData FindRewardData() => _poolData.TryPop(out var free) ? free : new();

    private void SetRequestTime() => _updateRequestTime = SleepMode.IsAsleep ? REWARD_UPDATE_SLEEPMODE_TIME : REWARD_UPDATE_TIME;

    private void ReportKills()
    {
        if (_deadMonsterList.Count == 0)
        {
            return;
        }

        var missions = MissionProgressManager.Instance;
        foreach (var (monsterId, count) in _deadMonsterList)
        {
            missions.AddMissionProgress(TYPE.Monster_Kill_Target, count, monsterId);
        }

        missions.AddMissionProgress(TYPE.Monster_Kill, _deadMonsterList.Values.Sum());
        _deadMonsterList.Clear();
    }

    private void Release(RewardData record)
    {
        _dataList.Remove(record._rewardIndex);
        record._isReq = false;
        record._rewards.Clear();
        record._drops.Clear();
        _poolData.Push(record);
    }

    private sealed class RewardData
    {
        public readonly List<ItemReward> _rewards = [];
        public readonly List<Node> _drops = [];
        public int _rewardIndex;
        public int _characterId;
        public int _randomSeed;

        /// <summary>Sent, and not answered yet.</summary>
        public bool _isReq;
    }
}
