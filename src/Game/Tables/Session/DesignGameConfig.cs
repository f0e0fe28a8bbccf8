/*
 * Holds a table of texts by key and turns them into typed values in two ways. CalcData indexes the
 * rows in _dicData and then parses known keys into public fields, where an absent key leaves a
 * fallback and a malformed number raises a TableException that names the key. GlobalCalcData has
 * to run after it, because it reads the same index, and it also needs the DesignCharacter table to
 * check the starting characters. The GetGameConfig getters serve any key on demand: they look up
 * and parse the text at each call, and log a key that is absent.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The tunable values of the game by key. Some are read once into fields when the table loads.</summary>
public sealed class DesignGameConfig : Table<DesignGameConfig.Data>
{
    /// <summary>
    /// Accepts group separators as well as a decimal point and an exponent, so the getters read
    /// 1,234.5 as 1234.5. ReadDouble leaves the separators out, and there the same text stops the
    /// load.
    /// </summary>
    private const NumberStyles Grouped = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>
    /// The getters and the Read methods look keys up here. CalcData replaces it as a whole; until
    /// then it is empty and the getters return their fallbacks.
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
    public int _openMenuPowerStone;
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
    public readonly List<int> _default_characters = [];

    // ---- Summons, soul stones, battle

    public int _artifactGachaGroup;
    public int _soulStoneGachaGroup;
    public int _soulstone_maxCount;
    public float _continuousAttackTimer;

    /// <summary>A number without use, the item, what one of it is worth in team experience.</summary>
    public List<(int, int Item, BigInteger Worth)> _exchangeExpItem = [];

    // ---- Names

    public int _userNameMinLength;
    public int _userNameLength;
    public int _userCodeLength;

    // ---- Guild

    public int _guildNameMinLength;
    public int _guildNameLength;
    public int _guildMemberMaxCount;
    public int _guildApplicantMaxCount;
    public int _guildJoinableListMaxCount;
    public int _guildBossWorldId;
    public int _guildIntroductionMaxLength;
    public int _guildNoticeMaxLength;
    public int _guildMarkSpriteNameFixedLength;
    public int _guildTopBossRankCount;
    public int guildBattleMatchingGroupCount;
    public int guildBattleRankGroup;
    public int leagueMatchHoldTime;
    public double preSeasonRewardRate;
    public double baseRatingScore;

    // ---- Worlds

    public int mainRankingWorld;
    public List<int> adsPlayWorld = [];
    public float worldBossProgressValue;
    public float worldBossProgressMin;
    public float worldBossProgressMax;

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
    /// 0 when absent, where the decimal and floating getters below give 1. The integer style takes
    /// a sign and outer spaces, but 1,000 or 1.5 throws a FormatException.
    /// </summary>
    public int GetGameConfigInt(string key) =>
        Find(key, nameof(GetGameConfigInt)) is { } text ? int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : 0;

    public long GetGameConfigLong(string key) =>
        Find(key, nameof(GetGameConfigLong)) is { } text ? long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : 0;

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
    /// Null for a slot without a price: ReadPrices fills in only the Upgrade type, with slots from
    /// 2 upward, so slot 1 or another type finds nothing.
    /// </summary>
    public Dictionary<int, long>? GetUpgradeOpenPrice(DesignUpgrade.Data.Type type, byte slot) =>
        _upgradeOpenPrice.GetValueOrDefault(type)?.GetValueOrDefault(slot);

    /// <summary>
    /// The index has to come first, because the five readers after it take their texts from
    /// _dicData. Fields are assigned one after another, so when a malformed value throws, those
    /// read before it already hold their new values.
    /// </summary>
    public override void CalcData()
    {
        _dicData = IndexBy(row => row._id);
        ReadMenuStages();
        ReadPrices();
        ReadSummonsAndBattle();
        ReadNamesAndGuild();
        ReadWorlds();
    }

    private void ReadMenuStages()
    {
        _openMenuCharacteristic = ReadInt("openMenu_Characteristic", 0);
        _openMenuAccessory = ReadInt("openMenu_Accessory", 0);
        _openMenuCharm = ReadInt("openMenu_Charm", 0);
        _openAdsBuff = ReadInt("open_AdsBuff", 0);
        _openMenuAltar = ReadInt("openMenu_Altar", 0);
        _openMenuDungeon = ReadInt("openMenu_Dungeon", 0);
        _openMenuTown = ReadInt("openMenu_Town", 0);
        _openMenuMastery = ReadInt("openMenu_mastery", 0);
        _openMenuWorldBoss = ReadInt("openMenu_worldBoss", 0);
        _openMenuSoulStone = ReadInt("openMenu_soulStone", 0);
        _openMenuPowerStone = ReadInt("openMenu_PowerStone", 0);
        _openMenuPattern = ReadInt("openMenu_pattern", 0);
        _openMenuPet = ReadInt("menuOpen_pet", 0);
        // ReadList would give an empty list for an absent key; the check keeps null for that case,
        // so that callers can tell the two apart.
        _openMenuTreasure = _dicData.ContainsKey("openMenu_Treasure") ? ReadList("openMenu_Treasure", text => text) : null;
        _passiveSlotOpenStage = ReadList("passiveSlotOpenStage", ParseInteger<int>);
    }

    private void ReadPrices()
    {
        _stageAutoRewardPrice = ReadList("autoreward_rewardMaxPrice", ParseInteger<long>);
        _accessRewardPrice = ReadList("accessreward_Price", ParseInteger<long>);
        _ignoreSellListId = ReadList("ignoreSellListId", ParseInteger<int>);
        // Takes the first two numbers and ignores more. With 5 and 300 the cost is 300 of item 5,
        // and a lone 5 throws. The ContainsKey arm separates a list that is too short from an
        // absent key, which gives null.
        _equipmentDivideCost = ReadList("equipmentDivideCost", ParseInteger<long>) switch
        {
            [var item, var count, ..] => new ItemReward((int)item, count),
            _ when _dicData.ContainsKey("equipmentDivideCost") => throw Error("equipmentDivideCost", "an item and its count are needed"),
            _ => null,
        };

        var prices = ReadList("openUpgradePreSet", ParseInteger<long>);
        // Checked before Chunk, whose last piece would otherwise hold one number and fail at
        // Item[1] with an error that names no key. An absent key gives no numbers, passes, and
        // leaves no priced slots.
        if (prices.Count % 2 != 0)
        {
            throw Error("openUpgradePreSet", "pairs of item and count are needed");
        }

        const int firstPaidSlot = 2;
        // Position decides the slot: the numbers 7, 100, 7, 250 make slot 2 cost 100 of item 7 and
        // slot 3 cost 250. Inserting a pair in the middle thus moves the prices of the later
        // slots.
        var slots = prices.Chunk(2).Index().ToDictionary(
            pair => (byte)(firstPaidSlot + pair.Index), pair => new Dictionary<int, long> { [(int)pair.Item[0]] = pair.Item[1] });
        _upgradeOpenPrice = new() { [DesignUpgrade.Data.Type.Upgrade] = slots };
    }

    private void ReadSummonsAndBattle()
    {
        _artifactGachaGroup = ReadInt("artifact_GachaGroup", 0);
        _soulStoneGachaGroup = ReadInt("soulStone_GachaGroup", 0);
        _soulstone_maxCount = ReadInt("soulstone_maxCount", 0);
        _continuousAttackTimer = (float)ReadDouble("continuousAttackTimer", 0.2f);
        // Numbers go in threes, and an incomplete last group is dropped, not reported: seven
        // numbers make two entries. They are parsed as BigInteger so that the third may exceed a
        // long; the first two are then narrowed to int.
        _exchangeExpItem = [.. ReadList("exchangeExpItem", ParseInteger<BigInteger>).Chunk(3).Where(t => t.Length == 3)
            .Select(t => ((int)t[0], (int)t[1], t[2]))];
    }

    private void ReadNamesAndGuild()
    {
        _userNameMinLength = ReadInt("USER_NAME_MIN_LENGTH", 2);
        _userNameLength = ReadInt("USER_NAME_LENGTH", 10);
        _userCodeLength = ReadInt("USER_CODE_LENGTH", 8);

        _guildNameMinLength = ReadInt("GUILD_NAME_MIN_LENGTH", 2);
        _guildNameLength = ReadInt("GUILD_NAME_LENGTH", 12);
        _guildMemberMaxCount = ReadInt("GUILD_MEMBER_MAX_COUNT", 30);
        _guildApplicantMaxCount = ReadInt("GUILD_APPLICANT_MAX_COUNT", 30);
        _guildJoinableListMaxCount = ReadInt("GUILD_JOINABLE_GUILD_LIST_MAX_COUNT", 20);
        _guildBossWorldId = ReadInt("GUILD_BOSS_WORLD_ID", 999);
        _guildIntroductionMaxLength = ReadInt("GUILD_INTRODUCTION_MAX_LENGTH", 300);
        _guildNoticeMaxLength = ReadInt("GUILD_NOTICE_MAX_LENGTH", 300);
        _guildMarkSpriteNameFixedLength = ReadInt("GUILD_MARK_SPRITE_NAME_FIXED_LENGTH", 3);
        _guildTopBossRankCount = ReadInt("GUILD_TOP_BOSS_RANK_GUILD_COUNT", 100);
        guildBattleMatchingGroupCount = ReadInt("guildBattleMatchingGroupCount", 24);
        guildBattleRankGroup = ReadInt("guildBattleRankGroup", 2);
        leagueMatchHoldTime = ReadInt("leagueMatchHoldTime", 10);
        preSeasonRewardRate = ReadDouble("preSeasonRewardRate", 0.5);
        baseRatingScore = ReadDouble("baseRatingScore", 100);
    }

    private void ReadWorlds()
    {
        mainRankingWorld = ReadInt("mainRankingWorld", 0);
        adsPlayWorld = ReadList("adsPlayWorld", ParseInteger<int>);
        worldBossProgressValue = (float)ReadDouble("worldBossProgressValue", 0);
        worldBossProgressMin = (float)ReadDouble("worldBossProgressMin", 0);
        worldBossProgressMax = (float)ReadDouble("worldBossProgressMax", 0);
    }

    public override void GlobalCalcData()
    {
        var heroes = TableManager.Get<DesignCharacter>() ?? throw Error("default_character", "null == DC");
        // Two lists joined by position: items 1 and 2 with values 100 and 5 give 100 of item 1 and
        // 5 of item 2. Zip stops at the shorter list, so without the count check surplus entries
        // would vanish unnoticed.
        var (items, counts) = (ReadList("default_itemType", ParseInteger<int>), ReadList("default_itemValue", ParseInteger<long>));
        if (items.Count != counts.Count)
        {
            throw Error("default_itemType", $"addIds.Count != addCounts.Count - {items.Count},{counts.Count}");
        }

        // The dictionary is kept across runs, and entries left from an earlier one would make
        // TryAdd report a duplicate.
        _default_items.Clear();
        foreach (var (item, count) in items.Zip(counts))
        {
            if (!_default_items.TryAdd(item, count))
            {
                throw Error("default_itemType", $"item {item} is duplicated");
            }
        }

        _default_characters.Clear();
        foreach (var hero in ReadList("default_character", ParseInteger<int>))
        {
            _default_characters.Add(heroes.GetData(hero) is null ? throw Error("default_character", $"null == designChar - {hero}") : hero);
        }
    }

    protected override Data Read(RowReader row) => new(row);

    /// <summary>
    /// The count is an index from 0, held within the list. With prices 10, 20, 30 a count of 0 or
    /// less costs 10, 2 costs 30, and 5 still costs 30.
    /// </summary>
    private static long PriceOf(List<long> prices, int count) =>
        prices.Count == 0 ? 0 : prices[Math.Clamp(count, 0, prices.Count - 1)];

    private static T ParseInteger<T>(string text) where T : INumber<T> => T.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    // ---- Parsing the fields above: an absent key is allowed, a malformed value stops the load

    private int ReadInt(string key, int absent) => ReadValue(key, ParseInteger<int>, absent);

    private double ReadDouble(string key, double absent) =>
        ReadValue(key, text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), absent);

    /// <summary>
    /// ToList makes the parsing run inside the try of ReadValue. A lazy sequence would be parsed
    /// later, and its exceptions would carry neither key nor row.
    /// </summary>
    private List<T> ReadList<T>(string key, Func<string, T> read) => ReadValue(key, text => UtilXml.Split(text).Select(read).ToList(), []);

    /// <summary>
    /// An absent key returns the fallback without a log line, unlike the public getters. Unreadable
    /// and out-of-range numbers become table errors; other exceptions pass through unchanged.
    /// </summary>
    private T ReadValue<T>(string key, Func<string, T> read, T absent)
    {
        try
        {
            return _dicData.TryGetValue(key, out var row) ? read(row._value) : absent;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw Error(key, e.Message, e);
        }
    }

    /// <summary>
    /// Gives the row's position in _data counted from 1. For an absent key FindIndex returns -1, so
    /// the position is 0.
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
    /// Null lets each getter choose its own fallback. The getter's name goes into the log to show
    /// which kind of value was asked for.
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
    /// Keeps the value as raw text, because its type depends on the key; whoever reads it does the
    /// parsing.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly string _id = r.Text("configName");
        public readonly string _value = r.Text("configValue");
    }
}
