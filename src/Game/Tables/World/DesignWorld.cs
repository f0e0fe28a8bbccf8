/*
 * Turns the rows of the world table into lookups by kind, line and order, prerequisite, scenario
 * and ranking place, and tells whether a world is open at a given moment. CalcData builds the
 * lists and dictionaries that depend on this table alone. GlobalCalcData then fills the two
 * per-line dictionaries, and since it reads DesignStage, that table must be loaded by then. The
 * lookup methods only read these results, so before the passes have run they give null, 0 or an
 * unshifted id. Each row checks its own dates, weekdays and hours in IsActiveTime.
 */
namespace Brimoth;

/// <summary>The worlds: each a map of stages of one kind, with its price, its opening times and its scenarios.</summary>
public sealed class DesignWorld() : KeyTable<int, DesignWorld.Data>(r => new Data(r), row => row._id)
{
    /// <summary>
    /// Text id of the first line's name; the line's enum number is added to it, so Normal1 gives
    /// 20151, Normal2 20152 and Normal3 20153.
    /// </summary>
    private const int FirstLineNameText = 20151;

    /// <summary>In the order of their rankings.</summary>
    public List<Data> _rankingWorldList = [];

    public List<int> _trialWorldIdList = [];
    public List<int> _trialTowerWorldIdList = [];
    public List<int> _promotionWorldIdList = [];
    public List<Data> _adventureWorldList = [];

    /// <summary>
    /// Filled by GlobalCalcData and cleared there in place, while the dictionaries below are
    /// replaced whole by CalcData.
    /// </summary>
    private readonly Dictionary<Data.NormalWorldType, int> _normalWorldFirstStage = [];
    /// <summary>
    /// Holds the id of the line's first row minus 1. If that row has id 201, 200 is stored and
    /// CalcNormalId turns world 203 into 3. The number is a distance between ids, so a gap in the
    /// ids is a gap in the numbers.
    /// </summary>
    private readonly Dictionary<Data.NormalWorldType, int> _normalWorldIdCalc = [];
    /// <summary>
    /// Keyed by the world to be cleared; the value holds the ids of the worlds that name it in
    /// _openWorld.
    /// </summary>
    private Dictionary<int, List<int>> _dicOpenWorldData = [];
    private Dictionary<Data.WorldMapType, List<Data>> _dicWorldMapType = [];
    private Dictionary<(Data.NormalWorldType Line, int Order), Data> _dicNormalWorldOrder = [];
    private Dictionary<string, Data> _scenarioData = [];
    private Dictionary<string, Data> _clearScenarioData = [];

    /// <summary>
    /// Null, not an empty list, when no row has the kind.
    /// </summary>
    public List<Data>? GetWorldMapTypeList(Data.WorldMapType type) => _dicWorldMapType.GetValueOrDefault(type);

    /// <summary>A world of a normal line by its order.</summary>
    public Data? GetNormalWorldOrder(Data.NormalWorldType line, int order) => _dicNormalWorldOrder.GetValueOrDefault((line, order));

    /// <summary>
    /// Gives 0 for a line without worlds, and also when no stage was found for the line's first
    /// world.
    /// </summary>
    public int GetNormalFirstStage(Data.NormalWorldType line) => _normalWorldFirstStage.GetValueOrDefault(line);

    /// <summary>The world's number within its line.</summary>
    public int CalcNormalId(Data.NormalWorldType line, int worldId) => worldId - _normalWorldIdCalc.GetValueOrDefault(line);

    /// <summary>
    /// The list is sorted by place, so this is the lowest place above 0; guild boss worlds are
    /// never in it.
    /// </summary>
    public Data? GetWorldRankingFirst() => _rankingWorldList is [var first, ..] ? first : null;

    public Data? GetGuildBossWorld() => GetWorldMapTypeList(Data.WorldMapType.GuildBoss) is [var first, ..] ? first : null;

    /// <summary>
    /// Gives 0 when no world names the scenario.
    /// </summary>
    public int GetScenarioWorldId(string scenario) => _scenarioData.GetValueOrDefault(scenario)?._id ?? 0;

    public int GetClearScenarioWorldId(string scenario) => _clearScenarioData.GetValueOrDefault(scenario)?._id ?? 0;

    /// <summary>The worlds that open when this one is cleared; null for none.</summary>
    public List<int>? FindOpenWorld(int worldId) => _dicOpenWorldData.GetValueOrDefault(worldId);

    /// <summary>Lowest and highest id of a kind, or of all worlds for <see cref="Data.WorldMapType.Max"/>.</summary>
    public void GetWorldIdRange(Data.WorldMapType type, out int lowest, out int highest)
    {
        (lowest, highest) = (int.MaxValue, int.MinValue);
        // The bounds start inverted, so if no row matches, lowest stays int.MaxValue and highest
        // int.MinValue; lowest > highest means nothing was found.
        foreach (var row in _data)
        {
            if (type == Data.WorldMapType.Max || row._worldMapType == type)
            {
                (lowest, highest) = (Math.Min(lowest, row._id), Math.Max(highest, row._id));
            }
        }
    }

    public override void CalcData()
    {
        base.CalcData();
        // Rows without a prerequisite are left out, or they would be grouped under world 0. If
        // worlds 5 and 6 both have _openWorld 4, the entry is 4 to [5, 6].
        _dicOpenWorldData = GroupRows(row => row._openWorld, Indexed.Where(row => row._openWorld > 0))
            .ToDictionary(group => group.Key, group => group.Value.ConvertAll(row => row._id));
        // Must come before the lists by kind below: OfKind reads this dictionary, and would
        // otherwise see the one from before this pass.
        _dicWorldMapType = GroupRows(row => row._worldMapType, Indexed);
        // The filter is needed because GetNormalWorldType answers Normal1 for every other kind,
        // which would mix towers and bosses into the first line.
        _dicNormalWorldOrder = IndexBy(row => (row.GetNormalWorldType(), row._order), rows: Indexed.Where(row => row.IsNormalWorld()));
        _trialWorldIdList = [.. OfKind(Data.WorldMapType.Trial).Select(row => row._id)];
        _trialTowerWorldIdList = [.. OfKind(Data.WorldMapType.TrialTower).Select(row => row._id)];
        _promotionWorldIdList = [.. OfKind(Data.WorldMapType.Promotion).Select(row => row._id)];
        _adventureWorldList = [.. OfKind(Data.WorldMapType.Adventure)];
        // OrderBy is stable, so worlds that share a place keep their order from Indexed.
        _rankingWorldList =
        [
            .. Indexed.Where(row => row._isRanking > 0 && row._worldMapType != Data.WorldMapType.GuildBoss)
                .OrderBy(row => row._isRanking),
        ];
        _scenarioData = IndexBy(row => row._scenario, rows: Indexed.Where(row => row._scenario.Length > 0));
        _clearScenarioData = IndexBy(row => row._clearScenario, rows: Indexed.Where(row => row._clearScenario.Length > 0));

        // Turns the null of a kind without rows into an empty sequence, so that the lists above
        // come out empty instead of throwing.
        IEnumerable<Data> OfKind(Data.WorldMapType type) => GetWorldMapTypeList(type) ?? Enumerable.Empty<Data>();
    }

    public override void GlobalCalcData()
    {
        // TryAdd below never overwrites, so without clearing, a second run would keep the old
        // values.
        _normalWorldFirstStage.Clear();
        _normalWorldIdCalc.Clear();
        // Only the first row of each line in the order of _data counts; TryAdd ignores the later
        // ones.
        foreach (var row in _data.Where(row => row.IsNormalWorld()))
        {
            var line = row.GetNormalWorldType();
            // A missing stage is stored as 0, and later worlds of the line don't replace it.
            _normalWorldFirstStage.TryAdd(line, TableManager.Get<DesignStage>()?.GetStage(row._id, 1)?._id ?? 0);
            _normalWorldIdCalc.TryAdd(line, row._id - 1);
        }
    }

    public sealed class Data
    {
        public readonly int _id;
        public readonly WorldMapType _worldMapType;
        public readonly int _name;
        public readonly SpriteData _sprite;
        public readonly TextureData _background;
        public readonly int _order;
        public readonly float _posX;
        public readonly float _posY;
        public readonly int _openLevel;

        /// <summary>The world that must be cleared first; 0 for none.</summary>
        public readonly int _openWorld;

        /// <summary>The number of clears allowed; 0 for any.</summary>
        public readonly int _clearLimit;

        public readonly int _needItemType;
        public readonly int _needItemValue;
        public readonly int _rewardItemType;
        public readonly int _rewardItemValue;
        public readonly DateTime _startDate;
        public readonly DateTime _endDate;

        /// <summary>Empty for every day.</summary>
        public readonly List<DayOfWeek> _openDayOfWeek;

        /// <summary>The starts of the daily windows; each ends at the same place of <see cref="_endHour"/>.</summary>
        public readonly List<DateHour> _startHour;

        public readonly List<DateHour> _endHour;
        public readonly List<int> _majorReward;

        /// <summary>Above 0: the world has a ranking, and this is its place among them.</summary>
        public readonly int _isRanking;

        public readonly string _guideName;
        public readonly string _scenario;
        public readonly string _clearScenario;
        public readonly string _openScenario;
        public readonly int _rankingType;
        public readonly int _rankingGroup;
        public readonly int _eventDealRewardGroup;
        public readonly float _bossScoreScaleValue;
        public readonly float _pointMultiply;

        /// <summary>1 or more: battles show the second template of each skill effect.</summary>
        public readonly int _skillEffectType;

        /// <summary>After a win the battle goes on to the next stage.</summary>
        public readonly bool _autoNextStage;

        /// <summary>
        /// Kept apart from the hour lists, since those hold at least one window even for a world
        /// without hours.
        /// </summary>
        private readonly bool _isTimeWorld;

        public Data(RowReader r)
        {
            _id = r.Int("id");
            _worldMapType = r.Enum<WorldMapType>("worldmapType");
            _name = r.Int("name");
            _sprite = r.Sprite();
            _background = r.Texture("backGroundFolder", "backGroundImage");
            _order = r.Int("order");
            _posX = r.Float("posX");
            _posY = r.Float("posY");
            _openLevel = r.Int("openLevel");
            _openWorld = r.Int("openWorld");
            _clearLimit = r.Int("clearLimit");
            _needItemType = r.Int("needItemType");
            _needItemValue = r.Int("needItemValue");
            _rewardItemType = r.Int("rewardItemType");
            _rewardItemValue = r.Int("rewardItemValue");
            _startDate = r.Date("startDate", DateTime.MinValue);
            _endDate = r.Date("endDate", DateTime.MaxValue);
            // DayOfWeek runs from 0 for Sunday to 6 for Saturday; other numbers are dropped.
            _openDayOfWeek = [.. r.Ints("openDay").Select(day => (DayOfWeek)day).Where(Enum.IsDefined)];
            // An empty list becomes one entry, and likewise for the ends below, so that
            // IsActiveTime has a window to test; with none, its loop would never run and the world
            // would never open.
            _startHour = r.Hours("startTime", DateHour.MinValue) is [_, ..] starts ? starts : [DateHour.MinValue];
            _endHour = r.Hours("endTime", DateHour.MaxValue) is [_, ..] ends ? ends : [DateHour.MaxValue];
            _majorReward = r.Ints("majorReward");
            _isRanking = r.Int("isRanking");
            _guideName = r.Text("guideName");
            _scenario = r.Text("scenario");
            _clearScenario = r.Text("clearScenario");
            _openScenario = r.Text("openScenario");
            _rankingType = r.Int("rankingType");
            _rankingGroup = r.Int("rankingGroup");
            _eventDealRewardGroup = r.Int("eventDealRewardGroup");
            _bossScoreScaleValue = r.Float("bossScoreScaleValue");
            _pointMultiply = r.Float("pointMultiply");
            _skillEffectType = r.Int("skillEffectType");
            _autoNextStage = r.Flag("autoNextStage");
            // Both texts need at least two characters; a single character counts as no hours.
            _isTimeWorld = r.Text("startTime").Length > 1 && r.Text("endTime").Length > 1;
            // Uneven lists are logged, but the row stays in use: with 3 starts and 2 ends,
            // IsActiveTime tests the first 2 windows.
            if (_startHour.Count != _endHour.Count)
            {
                Log.Error($"id {_id} error : Temp._startHour.Count != Temp._endHour.Count");
            }
        }

        /// <summary>
        /// The numbers matter beyond telling kinds apart: IsEventWorld tests the range 99 to 103,
        /// so a new kind placed inside it becomes an event world. Max also serves GetWorldIdRange
        /// as the sign for all kinds.
        /// </summary>
        public enum WorldMapType
        {
            Normal = 1,
            Tower = 2,
            Boss = 3,
            GuildBoss = 4,
            BossScarecrow = 5,
            TrialTower = 8,
            Trial = 9,
            Promotion = 10,
            Normal2 = 11,
            Normal3 = 12,
            Dungeon = 13,
            WorldBoss = 14,
            Passive = 15,
            Pattern = 16,
            Adventure = 21,
            Event = 99,
            EventTower = 100,
            EventBoss = 101,
            Scarecrow = 102,
            Scarecrow_Custom = 103,
            GuildBattle = 121,
            Max = 122,
        }

        /// <summary>
        /// Added to FirstLineNameText to find the line's name, so renumbering these also needs the
        /// texts moved.
        /// </summary>
        public enum NormalWorldType
        {
            Normal1 = 0,
            Normal2 = 1,
            Normal3 = 2,
            Max = 3,
        }

        /// <summary>
        /// Whether the world is open at a moment of the game clock. If so: the day that allows it, -1 for any, and the
        /// window, null when that lasts to the end of the day.
        /// </summary>
        public bool IsActiveTime(DateTime now, out int dayOfWeek, out DateHour? startHour, out DateHour? endHour)
        {
            (dayOfWeek, startHour, endHour) = (-1, null, null);
            if (!now.IsBetween(_startDate, _endDate))
            {
                return false;
            }

            if (_openDayOfWeek.Count > 0)
            {
                if (!_openDayOfWeek.Contains(now.DayOfWeek))
                {
                    return false;
                }

                // Set before the hours are tested, so it can hold a day even when the method
                // returns false; read the out values only after true.
                dayOfWeek = (int)now.DayOfWeek;
            }

            // The first window that contains the moment wins, so with overlapping windows their
            // order in the row decides which is reported.
            for (var i = 0; i < Math.Min(_startHour.Count, _endHour.Count); i++)
            {
                if (DateHour.IsActive(_startHour[i], _endHour[i], now))
                {
                    // A window from 12 to 14 hands out both hours; one from 20 to
                    // DateHour.MaxValue leaves both null, its start included.
                    if (!_endHour[i].Equals(DateHour.MaxValue))
                    {
                        (startHour, endHour) = (_startHour[i], _endHour[i]);
                    }

                    return true;
                }
            }

            return false;
        }

        public WorldRules Rules => WorldRules.Of(_worldMapType);

        public bool IsNormalWorld() => _worldMapType is WorldMapType.Normal or WorldMapType.Normal2 or WorldMapType.Normal3;

        /// <summary>
        /// Any kind outside the three lines falls to Normal1, so check IsNormalWorld first where
        /// that matters.
        /// </summary>
        public NormalWorldType GetNormalWorldType() => _worldMapType switch
        {
            WorldMapType.Normal2 => NormalWorldType.Normal2,
            WorldMapType.Normal3 => NormalWorldType.Normal3,
            _ => NormalWorldType.Normal1,
        };

        public string GetNormalWorldTypeString() => Texts.Get(FirstLineNameText + (int)GetNormalWorldType());

        /// <summary>Open at some hours only.</summary>
        public bool IsTimeWorld() => _isTimeWorld;

        /// <summary>
        /// Covers Event, EventTower, EventBoss, Scarecrow and Scarecrow_Custom, but not
        /// BossScarecrow, whose number is 5.
        /// </summary>
        public bool IsEventWorld() => _worldMapType is >= WorldMapType.Event and <= WorldMapType.Scarecrow_Custom;

        public bool IsAdventure() => _worldMapType == WorldMapType.Adventure;
    }
}
