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

/// <summary>A call that only reads: its answer is the family of records itself.</summary>
public abstract class Load<TRequest, TAnswer> : Rule<TRequest, TAnswer> where TRequest : ReqParam where TAnswer : AckParam, new()
{
    protected override TAnswer Answer(Call call, TRequest request) => call.Account.Get<TAnswer>();
}
