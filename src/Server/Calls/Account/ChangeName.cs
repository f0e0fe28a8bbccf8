namespace Brimoth.GameServer;

/// <summary>The first name that a player chooses is free; any later one takes a ticket from the mailbox.</summary>
public sealed class ChangeName : Rule<ChangeNameReq, ChangeNameAck>
{
    protected override ChangeNameAck Answer(Call call, ChangeNameReq request)
    {
        if (call.Account.Find(SaveType.ChangeName) is not null)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        call.Account.Set(SaveType.ChangeName, "1", call.Now);
        return new() { _prevUserName = Names.Change(call, request._userName) };
    }
}
