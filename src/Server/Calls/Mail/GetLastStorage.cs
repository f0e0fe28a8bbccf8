namespace Brimoth.GameServer;

/// <summary>The newest mail that still lies there: one that was claimed at once is no news.</summary>
public sealed class GetLastStorage : Rule<GetLastStorageReq, GetLastStorageAck>
{
    protected override GetLastStorageAck Answer(Call call, GetLastStorageReq request)
    {
        UnclaimedRewards.Send(call);
        return new() { _normalStorageLastIdx = call.Account.Mails.All.LastOrDefault(mail => !MailRules.IsExpired(mail, call.Now))?._idx ?? 0 };
    }
}
