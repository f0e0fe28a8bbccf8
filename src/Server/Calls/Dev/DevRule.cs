namespace Brimoth.GameServer;

/// <summary>Developer calls change an account at will: only a server started for it answers them.</summary>
public abstract class DevRule<TRequest, TAnswer> : Rule<TRequest, TAnswer> where TRequest : ReqParam where TAnswer : AckParam, new()
{
    protected sealed override TAnswer Answer(Call call, TRequest request) =>
        call.Service.IsDev ? Change(call, request) : throw new Refusal(Texts.Closed);

    protected abstract TAnswer Change(Call call, TRequest request);

    /// <summary>Refuses the call when the developer has named nothing that exists.</summary>
    protected static T Known<T>(T? row) where T : class => row ?? throw new Refusal(Texts.UnknownId);

    /// <summary>The row of that id, or all rows for the id that stands for them.</summary>
    protected static List<T> Choose<T>(List<T> rows, Func<T, int> idOf, int id, int all = 0) where T : class =>
        id == all ? rows : [Known(rows.Find(row => idOf(row) == id))];

    /// <summary>The level asked for, or the last one that the tables have: the game could not show a higher one.</summary>
    protected static int Reachable(int asked, Predicate<int> exists, int lowest = 1)
    {
        var level = lowest;
        while (level < asked && exists(level + 1))
        {
            level++;
        }

        return level;
    }

    /// <summary>Stores a record in place of the one with its key.</summary>
    protected static T Put<T, TKey>(List<T> records, T record, Func<T, TKey> keyOf) where TKey : IEquatable<TKey>
    {
        records.RemoveAll(other => keyOf(other).Equals(keyOf(record)));
        records.Add(record);
        return record;
    }
}
