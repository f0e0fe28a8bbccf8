namespace Brimoth;

/// <summary>The stages: what a battle needs to set one up, what it gives, and which stages open which.</summary>
public sealed class DesignStage() : KeyTable<int, DesignStage.Data>(r => new Data(r), row => row._id)
{
    private readonly Dictionary<int, List<DesignArtifact.Data>> _dicArtifactList = [];
    private readonly Dictionary<int, List<int>> _nextStageId = [];
    private readonly Dictionary<int, List<int>> _prevNormalStageId = [];
    private Dictionary<int, Dictionary<int, Data>> _dicDataWorld = [];
    private Dictionary<string, Data> _scenarioData = [];

    public Data? GetStage(int worldId, int stage) => GetDataFromWorld(worldId)?.GetValueOrDefault(stage);

    /// <summary>A world's stages by their number.</summary>
    public Dictionary<int, Data>? GetDataFromWorld(int worldId) => _dicDataWorld.GetValueOrDefault(worldId);

    /// <summary>The number of the world's last stage.</summary>
    public int GetLastStage(int worldId) => GetDataFromWorld(worldId)?.Count ?? 0;

    public List<Data> FindStage(int lowestId, int highestId) =>
        _data.FindAll(row => row._id >= lowestId && row._id <= highestId);

    /// <summary>The stages that open when this one is cleared; null for none.</summary>
    public List<int>? GetNextStageId(int stageId) => _nextStageId.GetValueOrDefault(stageId);

    /// <summary>The stages that one of a normal line needs; null for none.</summary>
    public List<int>? GetPrevStageId(int stageId) => _prevNormalStageId.GetValueOrDefault(stageId);

    /// <summary>The artifacts that a world's stages can give.</summary>
    public List<DesignArtifact.Data>? GetArtifactList(int worldId) => _dicArtifactList.GetValueOrDefault(worldId);

    public int GetScenarioStageId(string scenario) => _scenarioData.GetValueOrDefault(scenario)?._id ?? 0;

    public override void CalcData()
    {
        base.CalcData();
        _dicDataWorld = GroupRows(row => row._worldId, Indexed)
            .ToDictionary(world => world.Key, world => IndexByUnique(row => row._stage, world.Value));
        _scenarioData = IndexBy(row => row._scenario, rows: Indexed.Where(row => row._scenario.Length > 0));
    }

    public override void GlobalCalcData()
    {
        _dicArtifactList.Clear();
        _nextStageId.Clear();
        _prevNormalStageId.Clear();
        foreach (var row in _data)
        {
            if (row.GetDesignWorld() is { } world)
            {
                LinkToRequiredStages(row, world.IsNormalWorld());
                CollectArtifacts(row);
            }
        }
    }

    private void LinkToRequiredStages(Data stage, bool isNormalWorld)
    {
        // Normal worlds name stages by id, since their lines cross worlds; others by number.
        foreach (var required in stage._openStage.Select(key => isNormalWorld ? GetData(key) : GetStage(stage._worldId, key)).OfType<Data>())
        {
            GetOrAddList(_nextStageId, required._id).Add(stage._id);
            if (isNormalWorld)
            {
                GetOrAddList(_prevNormalStageId, stage._id).Add(required._id);
            }
        }
    }

    private void CollectArtifacts(Data stage)
    {
        if (stage._getArtifact.Count > 0)
        {
            var artifacts = stage._getArtifact.Select(id => TableManager.Get<DesignArtifact>()?.GetData(id)).OfType<DesignArtifact.Data>();
            var known = GetOrAddList(_dicArtifactList, stage._worldId);
            known.AddRange([.. artifacts.Except(known)]);
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _worldId = r.Int("world");
        public readonly int _name = r.Int("name");
        public readonly int _description = r.Int("description");

        /// <summary>The number within the world, from 1.</summary>
        public readonly int _stage = r.Int("stage");

        public readonly float _startingPositionX = r.Float("startingPositionX");
        public readonly float _startingPositionY = r.Float("startingPositionY");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly string _battleBG = r.Text("battleBG");
        public readonly int _attribute = r.Int("attribute");

        /// <summary>Monsters are one level above this.</summary>
        public readonly int _enemyPlusLevel = r.Int("enemyPlusLevel");

        public readonly long _rewardTeamExp = r.Long("rewardTeamExp");

        /// <summary>Item or pattern, for each reward; empty when all are items.</summary>
        public readonly List<int> _rewardType = r.Ints("rewardType");

        public readonly List<int> _rewardItemType = r.Ints("rewardItemType");
        public readonly List<long> _rewardItemValue = r.Longs("rewardItemValue");

        /// <summary>The weight of each reward in a draw; empty when all are paid.</summary>
        public readonly List<int> _rewardItemSeed = r.Ints("rewardItemSeed");

        public readonly int _rewardItemTotalSeed = r.Ints("rewardItemSeed").Sum();

        /// <summary>How many rewards a draw may give, each with its weight.</summary>
        public readonly List<int> _rewardCount = r.Ints("rewardCount");

        public readonly List<int> _rewardCountSeed = r.Ints("rewardCountSeed");
        public readonly List<int> _firstRewardItemType = r.Ints("firstRewardItemType");
        public readonly List<long> _firstRewardItemValue = r.Longs("firstRewardItemValue");
        public readonly List<ItemReward> _fixedReward = r.Rewards("fixedRewardItemType", "fixedRewardItemValue");
        public readonly List<int> _getArtifact = r.Ints("getArtifact");

        /// <summary>The stages that must be cleared: ids in normal worlds, numbers of the same world elsewhere.</summary>
        public readonly List<int> _openStage = r.Ints("openStage");

        public readonly Condition _startCondition = r.Enum<Condition>("startCondition");
        public readonly int _startConditionValue = r.Int("startConditionValue");

        /// <summary>Skills that every monster of the stage has besides its own.</summary>
        public readonly List<int> _addSkillId = r.Ints("addSkillId");

        public readonly RespawnType _respawnType = r.Enum<RespawnType>("respawnType");
        public readonly int _respawnPositionType = r.Int("respawnPositionType");
        public readonly List<int> _respawnTime = r.Ints("respawnTime");
        public readonly List<int> _respawnCharacterGroup = r.Ints("respawnCharacterGroup");
        public readonly List<int> _respawnCharacterGroupSeed = r.Ints("respawnCharacterGroupSeed");
        public readonly int _defaultGroupCount = r.Int("defaultGroupCount");
        public readonly float _groupAddTime = r.Float("groupAddTime");
        public readonly int _bossRespawnPositionType = r.Int("bossRespawnPositionType");
        public readonly int _bossCharacterId = r.Int("bossCharacterId");
        public readonly double _minBattlePoint = r.Double("minBattlePoint");
        public readonly int _victoryTime = r.Int("victoryTime");
        public readonly int _victoryKill = r.Int("victoryKill");
        public readonly float _pointMultiply = r.Float("pointMultiply");
        public readonly double _damageProgressbar = r.Double("damageProgressbar");
        public readonly int _accessRewardCount = r.Int("accessRewardCount");
        public readonly float _accessRewardPercentage = r.Float("accessRewardPercentage");
        public readonly string _scenario = r.Text("scenario");
        public readonly int plusTreasureCount = r.Int("plusTreasureCount");
        public readonly int waveTime = r.Int("waveTime");

        /// <summary>Lower and upper bound of the speed at which monsters of a wave walk their path.</summary>
        public readonly List<int> respawnCharacterSpeed = r.Ints("respawnCharacterSpeed");

        public enum Condition
        {
            None = 0,
            Fame = 1,
            FameBan = 2,
            Attribute = 3,
            AttributeBan = 4,
            Nation = 5,
            NationBan = 6,

            /// <summary>The stage with the id of the value must be cleared, whatever its world.</summary>
            WorldId = 1001,

            TeamLevel = 1002,
            TowerLevel = 1003,
        }

        public enum RespawnType
        {
            Normal = 0,
            Continual_Respawn = 1,
        }

        public enum RewardType
        {
            Item = 0,
            Pattern = 1,
        }

        /// <summary>A first stage that requires itself marks its world as not released yet.</summary>
        public bool WaitsForItself => _stage == 1 && _openStage is [1, ..];

        public DesignWorld.Data? GetDesignWorld() => TableManager.Get<DesignWorld>()?.GetData(_worldId);

        /// <summary>The id of the world's next stage; 0 after the last.</summary>
        public int NextOpenStageId() => TableManager.Get<DesignStage>()?.GetStage(_worldId, _stage + 1)?._id ?? 0;

        /// <summary>The stage's name, or its world's where the text says so.</summary>
        public string GetWorldName(DesignWorld.Data? world = null)
        {
            var text = Texts.Get(_name);
            return text.Contains("{worldValue}", StringComparison.Ordinal)
                ? Texts.Get((world ?? GetDesignWorld())?._name ?? 0)
                : text;
        }

        public List<ItemReward> GetRewardList() =>
            [.. _rewardItemType.Zip(_rewardItemValue, (item, count) => new ItemReward(item, count))];

        /// <summary>What a win surely pays; empty when the rewards are drawn.</summary>
        public List<ItemReward> GetBossRewardList() => _rewardItemSeed.Count > 0
            ? []
            : [.. Enumerable.Range(0, Math.Min(_rewardItemType.Count, _rewardItemValue.Count)).Select(Reward)];

        public List<ItemReward> GetFixedRewardList() =>
            _fixedReward.ConvertAll(line => new ItemReward(line._itemId, line._count));

        /// <summary>A draw of the rewards by weight. Each pick stands alone, so one reward may come several times.</summary>
        public List<ItemReward> GetBossRandomRewardList(ICollection<int>? leaveOut = null)
        {
            if (_rewardCountSeed.Count == 0
                || _rewardItemSeed.Count == 0
                || _rewardItemType.Count != _rewardItemValue.Count
                || _rewardItemType.Count != _rewardItemSeed.Count
                || (_rewardType.Count > 0 && _rewardType.Count != _rewardItemType.Count))
            {
                return [];
            }

            var count = _rewardCount[Util.getRandomSeedValue(_rewardCountSeed)];
            var candidates = Enumerable.Range(0, _rewardItemType.Count)
                .Where(i => leaveOut?.Contains(_rewardItemType[i]) != true)
                .ToList();
            var weights = candidates.ConvertAll(i => _rewardItemSeed[i]);
            return candidates.Count == 0 || count <= 0
                ? []
                : [.. Enumerable.Range(0, count).Select(_ => Reward(candidates[Util.getRandomSeedValue(weights)]))];
        }

        public ItemReward Reward(int index) =>
            new(_rewardItemType[index], _rewardItemValue[index], _rewardType.Count > 0 ? _rewardType[index] : 0);
    }
}
