namespace Brimoth;

/// <summary>The records of one account by family. A family is the answer record of the call that loads it.</summary>
public interface IAccountRecords
{
    /// <summary>Empty when there are none.</summary>
    T Get<T>() where T : class, new();
}

/// <summary>What the login brought for systems that keep no records themselves.</summary>
public sealed class LoadedRecords : IAccountRecords
{
    private readonly Dictionary<Type, object> _records = [];

    public T Get<T>() where T : class, new()
    {
        if (!_records.TryGetValue(typeof(T), out var found))
        {
            _records[typeof(T)] = found = new T();
        }

        return (T)found;
    }

    public void Set<T>(T records) where T : class => _records[typeof(T)] = records;
}
