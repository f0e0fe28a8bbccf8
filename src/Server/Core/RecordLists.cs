namespace Brimoth.GameServer;

/// <summary>Helps with the lists in which an account keeps its records.</summary>
public static class RecordLists
{
    /// <summary>The first record that matches, or else a new one, which is added.</summary>
    public static T FindOrAdd<T>(this List<T> records, Predicate<T> match, Func<T> create) where T : class
    {
        if (records.Find(match) is not { } record)
        {
            record = create();
            records.Add(record);
        }

        return record;
    }
}
