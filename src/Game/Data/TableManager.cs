using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// The registry through which everybody reads tables, texts and configuration values. It needs no running game: the
/// server reads the same tables through it.
/// </summary>
public sealed partial class TableManager
{
    private static TableManager? _instance;

    /// <summary>Incremented whenever a table is registered or removed.</summary>
    private static volatile int _version;

    private readonly OrderedDictionary<Type, TableBase> _data = [];
    private DesignLanguage? _language;
    private DesignCommonLanguage? _commonLanguage;
    private DesignGameConfig? _config;

    public static TableManager Instance => _instance ??= new TableManager();

    /// <summary>All tables are loaded; the login waits for this.</summary>
    public bool _isLoaded { get; private set; }

    /// <summary>In the order in which their classes were first registered.</summary>
    public IEnumerable<TableBase> Tables => _data.Values;

    // ---- Loading

    public static void ClearData()
    {
        _instance = null;
        Interlocked.Increment(ref _version);
    }

    /// <summary>The few tables that the title, login and patch screens need, from the built-in pack.</summary>
    public void LoadCommonData() => TableLoader.Load(ResManager.GetTypeResourcesAll<TextAsset>("Common/Xml/"), this);

    /// <summary>All other tables, from their bundle. A wrong row stops it with a <see cref="TableException"/>.</summary>
    public void LoadData() => LoadData(
        () => ReadAhead.TakeTables() ?? TableLoader.Read(ResManager.GetTypeResourcesAll<TextAsset>("XmlConvert/")));

    /// <inheritdoc cref="LoadData()"/>
    public void LoadData(IEnumerable<TextAsset> documents) => LoadData(() => TableLoader.Read(documents));

    private void LoadData(Func<IReadOnlyList<ReadTable>> read)
    {
        try
        {
            if (TableLoader.Register(read(), this) == 0)
            {
                throw new InvalidDataException("No table was found.");
            }

            CalcGlobalData();
            LoadEnd();
        }
        catch (Exception e)
        {
            Log.Error($"The tables can't be used. {e.Message}");
            throw;
        }
    }

    public void CalcGlobalData()
    {
        foreach (var table in _data.Values)
        {
            table.GlobalCalcData();
        }
    }

    public void ReleaseData()
    {
        foreach (var table in _data.Values.Where(t => t.IsReleasedAfterParsing).ToList())
        {
            _data.Remove(table.GetType());
        }

        RefreshCaches();
    }

    public void LoadEnd()
    {
        ReleaseData();
        _isLoaded = true;
    }

    /// <summary>A class registered again keeps its first place.</summary>
    public void Register(TableBase table)
    {
        _data[table.GetType()] = table;
        RefreshCaches();
    }

    internal void Remove(Type table)
    {
        _data.Remove(table);
        RefreshCaches();
    }

    // ---- Lookups

    /// <summary>The table of exactly that class; null when it is not loaded.</summary>
    public static T? Get<T>() where T : TableBase
    {
        var version = _version;
        return Cached<T>.Last is { } last && last.Version == version ? last.Table : Find<T>(version);
    }

    /// <summary>The same for code that runs only once the tables are loaded.</summary>
    public static T Require<T>() where T : TableBase =>
        Get<T>() ?? throw new InvalidOperationException($"The table {typeof(T).Name} is not loaded.");

    public T? GetData<T>() where T : TableBase => (T?)_data.GetValueOrDefault(typeof(T));

    /// <summary>The text of that number as the table has it, empty when there is none. What is shown comes from <see cref="Texts"/>.</summary>
    public static string String(int id) => Instance._language?.GetString(id) ?? "";

    /// <summary>The same from the texts that are there before patching.</summary>
    public static string CommonString(int id) => Instance._commonLanguage?.GetString(id) ?? "";

    public static string GetKorean(int id) => Instance._language?.GetKorean(id) ?? "";

    public static string GetCommonKorean(int id) => Instance._commonLanguage?.GetKorean(id) ?? "";

    /// <summary>The value as it stands; empty when there is none.</summary>
    public static string GameConfig(string key) => Instance._config?.GetGameConfigString(key) ?? "";

    /// <summary>The value as it stands, or the default when it is blank.</summary>
    public static string GameConfig(string key, string absent) =>
        GameConfig(key) is var text && string.IsNullOrWhiteSpace(text) ? absent : text;

    /// <summary>The value as a number; integer types round to nearest, midpoints to even.</summary>
    public static T GameConfig<T>(string key, T absent) where T : struct, INumber<T>
    {
        var text = GameConfig(key);
        if (string.IsNullOrWhiteSpace(text))
        {
            return absent;
        }

        if (!decimal.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var number))
        {
            Log.Error($"no Numberic {key} - {typeof(T)}");
            return absent;
        }

        var isInteger = typeof(T) != typeof(float) && typeof(T) != typeof(double) && typeof(T) != typeof(decimal);
        return T.CreateChecked(isInteger ? decimal.Round(number) : number);
    }

    // ---- Player codes

    public static string GetUserCode(int userId, DateTime createTime) => UserCode.GetUserCode(userId, createTime);

    public static int GetUserIDFromUserCode(string code) => UserCode.GetUserIDFromUserCode(code);

    /// <summary>Texts and configuration are read all the time: they have fields of their own.</summary>
    private void RefreshCaches()
    {
        (_language, _commonLanguage, _config) = (GetData<DesignLanguage>(), GetData<DesignCommonLanguage>(), GetData<DesignGameConfig>());
        Interlocked.Increment(ref _version);
    }

    private static T? Find<T>(int version) where T : TableBase
    {
        var table = Instance.GetData<T>();
        Cached<T>.Last = new(version, table);
        return table;
    }

    /// <summary>Caches the lookup of each table class, since the rules ask for tables many times per hit.</summary>
    private static class Cached<T> where T : TableBase
    {
        public static Entry? Last;

        public sealed record Entry(int Version, T? Table);
    }
}
