namespace Brimoth;

/// <summary>The registry through which everybody reads the tables.</summary>
public sealed class TableManager
{
    private static TableManager? _instance;
    private readonly OrderedDictionary<Type, TableBase> _data = [];

    public static TableManager Instance => _instance ??= new TableManager();

    public static void ClearData() => _instance = null;

    /// <summary>The table of exactly that class; null when it is not loaded.</summary>
    public static T? Get<T>() where T : TableBase => Instance.GetData<T>();

    public T? GetData<T>() where T : TableBase => (T?)_data.GetValueOrDefault(typeof(T));

    public void Register(TableBase table) => _data[table.GetType()] = table;
}
