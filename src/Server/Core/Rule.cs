using System.Reflection;

namespace Brimoth.GameServer;

/// <summary>How one call is answered. A new class is found by its request record, with nothing to register.</summary>
public abstract class Rule
{
    private static readonly Dictionary<string, Rule> Rules = Assembly.GetExecutingAssembly().GetTypes()
        .Where(type => type is { IsAbstract: false, IsGenericType: false } && type.IsSubclassOf(typeof(Rule)))
        .Select(type => (Rule)Activator.CreateInstance(type)!)
        .ToDictionary(rule => rule.Name);

    public abstract Type Request { get; }

    /// <summary>The call's name. Its request record mostly has the same, with "Req" at the end.</summary>
    public virtual string Name => Request.Name[..^"Req".Length];

    public static IEnumerable<Rule> All => Rules.Values;

    public static Rule? Find(string call) => Rules.GetValueOrDefault(call);

    internal abstract AckParam Run(Call call, ReqParam request);
}

/// <summary>
/// Reads and changes the account of the call and fills the answer; the new records of all that was spent and gained fill
/// themselves in. To refuse, throw a <see cref="Refusal"/>: whatever was changed until then is taken back.
/// </summary>
public abstract class Rule<TRequest, TAnswer> : Rule where TRequest : ReqParam where TAnswer : AckParam, new()
{
    public sealed override Type Request => typeof(TRequest);

    internal sealed override AckParam Run(Call call, ReqParam request)
    {
        var answer = Answer(call, (TRequest)request);
        PurseFields<TAnswer>.Fill(answer, call);
        return answer;
    }

    protected abstract TAnswer Answer(Call call, TRequest request);
}

/// <summary>The members of an answer that carry changed items. They have three spellings.</summary>
internal static class PurseFields<TAnswer>
{
    private static readonly FieldInfo? Items = Find("_items", "remainingItems", "RemainingItems", "RemainItems");
    private static readonly FieldInfo? Moneys =
        Find("_itemMoneys", "remainingItemMonies", "RemainingItemMonies", "RemainItemMonies");

    /// <summary>Leaves alone what the rule has filled itself.</summary>
    public static void Fill(TAnswer answer, Call call)
    {
        if (call.HasPurse && Items?.GetValue(answer) is null or List<Item> { Count: 0 })
        {
            Items?.SetValue(answer, call.Purse.Items);
        }

        if (call.HasPurse && Moneys?.GetValue(answer) is null or List<ItemMoney> { Count: 0 })
        {
            Moneys?.SetValue(answer, call.Purse.Moneys);
        }
    }

    private static FieldInfo? Find(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (typeof(TAnswer).GetField(name) is { } field && field.FieldType.IsGenericType)
            {
                return field;
            }
        }

        return null;
    }
}

/// <summary>A call that only reads: its answer is the family of records itself.</summary>
public abstract class Load<TRequest, TAnswer> : Rule<TRequest, TAnswer> where TRequest : ReqParam where TAnswer : AckParam, new()
{
    protected override TAnswer Answer(Call call, TRequest request) => call.Account.Get<TAnswer>();
}

/// <summary>The call is not carried out, and why: a result code with its argument.</summary>
public sealed class Refusal(WWWData.STATE code, string value = "") : Exception(value.Length == 0 ? $"{code}" : $"{code} {value}")
{
    /// <summary>The normal way to refuse: a box with a text of the text table.</summary>
    public Refusal(int text) : this(WWWData.STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID, $"{text}")
    {
    }

    public WWWData.STATE Code { get; } = code;

    public string Value { get; } = value;

    /// <summary>For the few codes that the client explains with more than a text.</summary>
    public AckParam? Answer { get; init; }

    /// <summary>The client has applied what can't have happened: it logs in again and loads everything anew.</summary>
    public static Refusal OutOfStep => new(WWWData.STATE.STATE_CHANGE_SCENE);

    /// <summary>Handled, and nothing is shown.</summary>
    public static Refusal Silent => new(WWWData.STATE.STATE_IGNORE_ACK);
}
