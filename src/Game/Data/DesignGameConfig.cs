/*
 * Keeps rows of key and text, and serves them in two ways. CalcData indexes the rows by key and
 * parses a fixed set of keys into public fields, where a malformed number stops the load with a
 * TableException that names the key and row. GlobalCalcData has to run after it, because it reads
 * the same index and also the DesignCharacter table, to fill the items and heroes a new player
 * starts with. The GetGameConfig methods look up a key and parse its text on each call; for an
 * absent key they log and return a fixed fallback.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The tunable values of the game by key. Some are read once into fields when the table loads.</summary>
public sealed class DesignGameConfig : Table<DesignGameConfig.Data>
{
    /// <summary>
    /// With the invariant culture a comma only groups digits and the point marks decimals: "1,500"
    /// reads as 1500. Real doesn't allow the comma, so the same text there stops the load.
    /// </summary>
    private const NumberStyles Grouped = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>
    /// The source for the parsed fields and the getters alike; it is empty until CalcData has run.
    /// </summary>
    public Dictionary<string, Data> _dicData = [];

    // ---- Menus open with the stage of that id

    public int _openMenuCharacteristic;
    public int _openMenuAccessory;
    public int _openMenuCharm;
    public int _openAdsBuff;
    public int _openMenuAltar;
    public int _openMenuDungeon;
    public int _openMenuTown;
    public int _openMenuMastery;
    public int _openMenuWorldBoss;
    public int _openMenuSoulStone;
    public int _openMenuPattern;
    public int _openMenuPet;

    /// <summary>The first piece names the scenario that opens the treasures; null without the key.</summary>
    public List<string>? _openMenuTreasure;

    public List<int> _passiveSlotOpenStage = [];

    // ---- Prices

    public List<long> _stageAutoRewardPrice = [];
    public List<long> _accessRewardPrice = [];
    public List<int> _ignoreSellListId = [];

    /// <summary>By kind of upgrade and preset slot: item to amount.</summary>
    public Dictionary<DesignUpgrade.Data.Type, Dictionary<byte, Dictionary<int, long>>> _upgradeOpenPrice = [];

    /// <summary>For splitting one piece of equipment; null without the key.</summary>
    public ItemReward? _equipmentDivideCost;

    // ---- What a new player owns

    public readonly Dictionary<int, long> _default_items = [];
    /// <summary>
    /// In the order of the configuration; an id written twice stays twice, unlike an item.
    /// </summary>
    public readonly List<int> _default_characters = [];

    // ---- Summons, soul stones, battle

    public int _artifactGachaGroup;
    public int _soulStoneGachaGroup;
    public int _soulstone_maxCount;
    public float _continuousAttackTimer = 0.2f;

    /// <summary>A number without use, the item, what one of it is worth in team experience.</summary>
    public List<(int, int Item, BigInteger Worth)> _exchangeExpItem = [];

    // ---- Names

    public int _userNameMinLength = 2;
    /// <summary>
    /// Such initial values hold until CalcData runs, which passes the same number again as the
    /// fallback for an absent key. Change both together.
    /// </summary>
    public int _userNameLength = 10;
    public int _userCodeLength = 8;

    // ---- Guild

    public int _guildNameMinLength = 2;
    public int _guildNameLength = 12;
    public int _guildMemberMaxCount = 30;
    public int _guildApplicantMaxCount = 30;
    public int _guildJoinableListMaxCount = 20;
    public int _guildBossWorldId = 999;
    public int _guildIntroductionMaxLength = 300;
    public int _guildNoticeMaxLength = 300;
    public int _guildMarkSpriteNameFixedLength = 3;
    public int _guildTopBossRankCount = 100;
    public int guildBattleMatchingGroupCount = 24;
    public int guildBattleRankGroup = 2;
    public int leagueMatchHoldTime = 10;
    public double preSeasonRewardRate = 0.5;
    public double baseRatingScore = 100;

    // ---- Worlds

    public int mainRankingWorld;
    public List<int> adsPlayWorld = [];
    public float worldBossProgressValue;
    public float worldBossProgressMin;
    public float worldBossProgressMax;

    /// <summary>
    /// Logs an absent key before it returns null, so probing for an optional key leaves a trace in
    /// the log; the fields avoid that by asking _dicData directly.
    /// </summary>
    public Data? GetData(string key)
    {
        if (_dicData.TryGetValue(key, out var row))
        {
            return row;
        }

        LogAbsent(nameof(GetData), key);
        return null;
    }

    // ---- Values by key. A value that doesn't parse throws.

    public string GetGameConfigString(string key) => Find(key, nameof(GetGameConfigString)) ?? "";

    /// <summary>
    /// An absent key gives 0 for the three whole-number getters, but 1 for the decimal, float and
    /// double ones, which leaves a product unchanged. A malformed text throws the parser's own
    /// exception here, without the key or row that the load adds.
    /// </summary>
    public int GetGameConfigInt(string key) =>
        Find(key, nameof(GetGameConfigInt)) is { } text ? int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : 0;

    public long GetGameConfigLong(string key) =>
        Find(key, nameof(GetGameConfigLong)) is { } text ? long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : 0;

    /// <summary>
    /// Text outside -32768 to 32767 throws an OverflowException instead of wrapping round.
    /// </summary>
    public short GetGameConfigShort(string key) =>
        Find(key, nameof(GetGameConfigShort)) is { } text ? short.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : (short)0;

    /// <summary>1.0 when absent.</summary>
    public decimal GetGameConfigDecimal(string key) =>
        Find(key, nameof(GetGameConfigDecimal)) is { } text ? decimal.Parse(text, NumberStyles.Number, CultureInfo.InvariantCulture) : 1.0m;

    /// <summary>1 when absent.</summary>
    public float GetGameConfigFloat(string key) =>
        Find(key, nameof(GetGameConfigFloat)) is { } text ? float.Parse(text, Grouped, CultureInfo.InvariantCulture) : 1;

    /// <summary>1 when absent.</summary>
    public double GetGameConfigDouble(string key) =>
        Find(key, nameof(GetGameConfigDouble)) is { } text ? double.Parse(text, Grouped, CultureInfo.InvariantCulture) : 1;

    /// <summary>The last price holds for every larger count; 0 without prices.</summary>
    public long GetStageAutoRewardPrice(int count) => PriceOf(_stageAutoRewardPrice, count);

    /// <inheritdoc cref="GetStageAutoRewardPrice"/>
    public long GetAccessRewardPrice(int count) => PriceOf(_accessRewardPrice, count);

    /// <summary>Materials that the lists of leftovers never offer.</summary>
    public bool IsIgnoreSellList(int itemId) => _ignoreSellListId.Contains(itemId);

    /// <summary>
    /// Null for the first slot, for a slot beyond the configured pairs, and for a type other than
    /// Upgrade, the one kind CalcData fills.
    /// </summary>
    public Dictionary<int, long>? GetUpgradeOpenPrice(DesignUpgrade.Data.Type type, byte slot) =>
        _upgradeOpenPrice.GetValueOrDefault(type)?.GetValueOrDefault(slot);

    public override void CalcData()
    {
        // Must come first: the helpers below take their texts from this index.
        _dicData = First(r => r._id);

        // The fallback 0 can't be told apart from a 0 written in the table.
        _openMenuCharacteristic = Int("openMenu_Characteristic", 0);
        _openMenuAccessory = Int("openMenu_Accessory", 0);
        _openMenuCharm = Int("openMenu_Charm", 0);
        _openAdsBuff = Int("open_AdsBuff", 0);
        _openMenuAltar = Int("openMenu_Altar", 0);
        _openMenuDungeon = Int("openMenu_Dungeon", 0);
        _openMenuTown = Int("openMenu_Town", 0);
        _openMenuMastery = Int("openMenu_mastery", 0);
        _openMenuWorldBoss = Int("openMenu_worldBoss", 0);
        _openMenuSoulStone = Int("openMenu_soulStone", 0);
        _openMenuPattern = Int("openMenu_pattern", 0);
        // This key has its first words the other way round, so a search for "openMenu_" misses it.
        _openMenuPet = Int("menuOpen_pet", 0);
        // List alone would return an empty list for an absent key; the check keeps "no key" apart
        // as null.
        _openMenuTreasure = _dicData.ContainsKey("openMenu_Treasure") ? List("openMenu_Treasure", text => text) : null;
        _passiveSlotOpenStage = List("passiveSlotOpenStage", Whole<int>);

        _stageAutoRewardPrice = List("autoreward_rewardMaxPrice", Whole<long>);
        _accessRewardPrice = List("accessreward_Price", Whole<long>);
        _ignoreSellListId = List("ignoreSellListId", Whole<int>);
        // Two values are needed and further ones are ignored: 7, 300 means 300 of item 7. A
        // present key with fewer than two stops the load, while an absent one gives null.
        _equipmentDivideCost = List("equipmentDivideCost", Whole<long>) switch
        {
            [var item, var count, ..] => new ItemReward((int)item, count),
            _ when _dicData.ContainsKey("equipmentDivideCost") => throw Error("equipmentDivideCost", "an item and its count are needed"),
            _ => null,
        };

        // Pairs of item and amount, one pair per slot, counted from slot 2. The values 5, 100, 5,
        // 200 make slot 2 cost 100 and slot 3 cost 200 of item 5.
        var prices = List("openUpgradePreSet", Whole<long>);
        // An odd count would leave a last chunk of one element, and reading its amount would fail
        // with an index error that doesn't name the key.
        if (prices.Count % 2 != 0)
        {
            throw Error("openUpgradePreSet", "pairs of item and count are needed");
        }

        // The first slot is free.
        _upgradeOpenPrice = new()
        {
            [DesignUpgrade.Data.Type.Upgrade] = prices.Chunk(2).Index()
                .ToDictionary(p => (byte)(p.Index + 2), p => new Dictionary<int, long> { [(int)p.Item[0]] = p.Item[1] }),
        };

        _artifactGachaGroup = Int("artifact_GachaGroup", 0);
        _soulStoneGachaGroup = Int("soulStone_GachaGroup", 0);
        _soulstone_maxCount = Int("soulstone_maxCount", 0);
        _continuousAttackTimer = (float)Real("continuousAttackTimer", 0.2f);
        // Read in threes; an incomplete group at the end is dropped without an error, so seven
        // values give two entries. BigInteger serves the third value, which may exceed a long.
        _exchangeExpItem = [.. List("exchangeExpItem", Whole<BigInteger>).Chunk(3).Where(t => t.Length == 3)
            .Select(t => ((int)t[0], (int)t[1], t[2]))];

        _userNameMinLength = Int("USER_NAME_MIN_LENGTH", 2);
        _userNameLength = Int("USER_NAME_LENGTH", 10);
        _userCodeLength = Int("USER_CODE_LENGTH", 8);

        _guildNameMinLength = Int("GUILD_NAME_MIN_LENGTH", 2);
        _guildNameLength = Int("GUILD_NAME_LENGTH", 12);
        _guildMemberMaxCount = Int("GUILD_MEMBER_MAX_COUNT", 30);
        _guildApplicantMaxCount = Int("GUILD_APPLICANT_MAX_COUNT", 30);
        _guildJoinableListMaxCount = Int("GUILD_JOINABLE_GUILD_LIST_MAX_COUNT", 20);
        _guildBossWorldId = Int("GUILD_BOSS_WORLD_ID", 999);
        _guildIntroductionMaxLength = Int("GUILD_INTRODUCTION_MAX_LENGTH", 300);
        _guildNoticeMaxLength = Int("GUILD_NOTICE_MAX_LENGTH", 300);
        _guildMarkSpriteNameFixedLength = Int("GUILD_MARK_SPRITE_NAME_FIXED_LENGTH", 3);
        _guildTopBossRankCount = Int("GUILD_TOP_BOSS_RANK_GUILD_COUNT", 100);
        guildBattleMatchingGroupCount = Int("guildBattleMatchingGroupCount", 24);
        guildBattleRankGroup = Int("guildBattleRankGroup", 2);
        leagueMatchHoldTime = Int("leagueMatchHoldTime", 10);
        preSeasonRewardRate = Real("preSeasonRewardRate", 0.5);
        baseRatingScore = Real("baseRatingScore", 100);

        mainRankingWorld = Int("mainRankingWorld", 0);
        adsPlayWorld = List("adsPlayWorld", Whole<int>);
        worldBossProgressValue = (float)Real("worldBossProgressValue", 0);
        worldBossProgressMin = (float)Real("worldBossProgressMin", 0);
        worldBossProgressMax = (float)Real("worldBossProgressMax", 0);
    }

    public override void GlobalCalcData()
    {
        // The starting heroes are checked against this table, so it must be loaded before this
        // method runs.
        var heroes = TableManager.Get<DesignCharacter>() ?? throw Error("default_character", "null == DC");
        var (items, counts) = (List("default_itemType", Whole<int>), List("default_itemValue", Whole<long>));
        // Zip stops at the shorter list and would silently drop the rest. Both keys absent is
        // allowed and gives no items; one absent beside a filled one is an error.
        if (items.Count != counts.Count)
        {
            throw Error("default_itemType", $"addIds.Count != addCounts.Count - {items.Count},{counts.Count}");
        }

        // Both collections are kept and refilled. Without the clearing, a second run would report
        // the first item as standing twice.
        _default_items.Clear();
        foreach (var (item, count) in items.Zip(counts))
        {
            if (!_default_items.TryAdd(item, count))
            {
                throw Error("default_itemType", $"item {item} stands twice");
            }
        }

        _default_characters.Clear();
        foreach (var hero in List("default_character", Whole<int>))
        {
            // An id without a hero row stops the load here, rather than failing later when a new
            // player is given that hero.
            _default_characters.Add(heroes.GetData(hero) is null ? throw Error("default_character", $"null == designChar - {hero}") : hero);
        }
    }

    protected override Data Read(RowReader row) => new(row);

    /// <summary>
    /// The count is used as an index from 0. Prices 10, 20, 30 give 10 for count 0, 30 for count 2
    /// and still 30 for count 7; a negative count gives 10. The empty list is handled first because
    /// Math.Clamp throws when its upper bound, here -1, lies below the lower.
    /// </summary>
    private static long PriceOf(List<long> prices, int count) =>
        prices.Count == 0 ? 0 : prices[Math.Clamp(count, 0, prices.Count - 1)];

    /// <summary>
    /// Accepts a sign and surrounding spaces, but no decimals or digit grouping. The type argument
    /// sets the range: 3000000000 overflows as int and passes as long.
    /// </summary>
    private static T Whole<T>(string text) where T : INumber<T> => T.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    // ---- Parsing the fields above: an absent key is allowed, a malformed value stops the load

    private int Int(string key, int absent) => Value(key, Whole<int>, absent);

    private double Real(string key, double absent) =>
        Value(key, text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), absent);

    /// <summary>
    /// ToList has to stay inside the lambda: Select is lazy, and without it the pieces would be
    /// parsed after Value has left its try block, so a bad one would lose its key and row.
    /// </summary>
    private List<T> List<T>(string key, Func<string, T> read) => Value(key, text => UtilXml.Split(text).Select(read).ToList(), []);

    private T Value<T>(string key, Func<string, T> read, T absent)
    {
        try
        {
            // Only a missing row gives the fallback. A row with an empty text is still parsed, so
            // for Int or Real it stops the load.
            return _dicData.TryGetValue(key, out var row) ? read(row._value) : absent;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw Error(key, e.Message, e);
        }
    }

    /// <summary>
    /// Rows count from 1, so the third row is reported as 3. A key without a row gives 0, since
    /// FindIndex returns -1.
    /// </summary>
    private TableException Error(string key, string problem, Exception? cause = null) =>
        new("GameConfig", _data.FindIndex(r => r._id == key) + 1, "configValue", $"{key}: {problem}", cause);

    private static void LogAbsent(string getter, string key)
    {
        if (Log.IsEnable)
        {
            Log.Normal($"No Data - {nameof(DesignGameConfig)}.{getter} - {key}");
        }
    }

    /// <summary>
    /// GetData has already logged an absent key under its own name; the second line adds which
    /// getter was asked.
    /// </summary>
    private string? Find(string key, string getter)
    {
        if (GetData(key) is { } row)
        {
            return row._value;
        }

        LogAbsent(getter, key);
        return null;
    }

    /// <summary>
    /// The value stays text, because its type depends on the key and is chosen by whoever reads it.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly string _id = r.Text("configName");
        public readonly string _value = r.Text("configValue");
    }
}
