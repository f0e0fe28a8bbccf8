using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The tunable values of the game by key. Some are read once into fields when the table loads.</summary>
public sealed class DesignGameConfig : Table<DesignGameConfig.Data>
{
    private const NumberStyles Real = NumberStyles.Float | NumberStyles.AllowThousands;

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

    // ---- Summons, soul stones, battle

    public int _artifactGachaGroup;
    public int _soulStoneGachaGroup;
    public int _soulstone_maxCount;
    public float _continuousAttackTimer = 0.2f;

    /// <summary>A number without use, the item, what one of it is worth in team experience.</summary>
    public List<(int, int Item, BigInteger Worth)> _exchangeExpItem = [];

    // ---- Names

    public int _userNameMinLength = 2;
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

    public Data? GetData(string key)
    {
        if (_dicData.TryGetValue(key, out var row))
        {
            return row;
        }

        LogAbsent(nameof(GetData), key);
        return null;
    }

    // ---- Values by key. A text that is no such number is an error of the caller's.

    public string GetGameConfigString(string key) => Find(key, nameof(GetGameConfigString)) ?? "";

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
        Find(key, nameof(GetGameConfigFloat)) is { } text ? float.Parse(text, Real, CultureInfo.InvariantCulture) : 1;

    /// <summary>1 when absent.</summary>
    public double GetGameConfigDouble(string key) =>
        Find(key, nameof(GetGameConfigDouble)) is { } text ? double.Parse(text, Real, CultureInfo.InvariantCulture) : 1;

    /// <summary>Materials that the lists of leftovers never offer.</summary>
    public bool IsIgnoreSellList(int itemId) => _ignoreSellListId.Contains(itemId);

    protected override Data Read(RowReader row) => new(row);

    private static void LogAbsent(string getter, string key)
    {
        if (Log.IsEnable)
        {
            Log.Normal($"No Data - {nameof(DesignGameConfig)}.{getter} - {key}");
        }
    }

    private string? Find(string key, string getter)
    {
        if (GetData(key) is { } row)
        {
            return row._value;
        }

        LogAbsent(getter, key);
        return null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly string _id = r.Text("configName");
        public readonly string _value = r.Text("configValue");
    }
}
