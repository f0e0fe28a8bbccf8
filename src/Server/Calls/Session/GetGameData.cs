using System.Reflection;

namespace Brimoth.GameServer;

/// <summary>Many loading calls in one: each named request is answered by its own rule.</summary>
public sealed class GetGameData : Rule<GetGameDataReq, GetGameDataAck>
{
    private static readonly Dictionary<string, FieldInfo> Members = typeof(GetGameDataAck)
        .GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        .ToDictionary(field => field.Name[1..^"Ack".Length]);

    protected override GetGameDataAck Answer(Call call, GetGameDataReq request)
    {
        call.IsBatch = true;
        var answer = new GetGameDataAck();
        foreach (var protocol in request._protocols.Distinct())
        {
            var name = protocol.EndsWith("Req", StringComparison.Ordinal) ? protocol[..^"Req".Length] : protocol;
            if (Members.TryGetValue(name, out var member))
            {
                member.SetValue(answer, AnswerPart(call, name, member.FieldType, request));
            }
        }

        return answer;
    }

    /// <summary>A member that is missing would leave the records of the account before: without a rule it comes empty.</summary>
    private static AckParam AnswerPart(Call call, string name, Type type, GetGameDataReq request)
    {
        if (Find(name) is not { } rule)
        {
            ServerLog.Once($"{name} has no rule; the login gets it empty.");
            return (AckParam)Activator.CreateInstance(type)!;
        }

        return rule.Run(call, rule.Request == typeof(EventGetShopDailyReq) && request._EventGetShopDailyReq is { } daily
            ? daily
            : (ReqParam)Activator.CreateInstance(rule.Request)!);
    }
}
