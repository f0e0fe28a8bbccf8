namespace Brimoth.GameServer;

/// <summary>Takes over all that another account of this server owns. Id, name, login and guild stay.</summary>
public sealed class TestCopyUser : DevRule<TestCopyUserReq, TestCopyUserAck>
{
    protected override TestCopyUserAck Change(Call call, TestCopyUserReq request)
    {
        if (!call.Service.AllowsAccountCopy || request._isLive)
        {
            throw new Refusal(Texts.NoAccountCopy);
        }

        var (source, account, name) = (Known(call.Service.Snapshot(request._userId)), call.Account, call.User._name);
        account.ReplaceRecords(source.StoredRecords);
        (call.User._id, call.User._name) = (account.Id, name);
        account.Mails.Clear();
        foreach (var mail in source.Mails.All)
        {
            account.Mails.Put(mail);
        }

        return new();
    }
}
