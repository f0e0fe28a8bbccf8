/*
 * Brings an account up to date at login before the session opens: stored times are pulled back, a
 * new account is filled, and the connect times move on.
 */
namespace Brimoth.GameServer;

/// <summary>Finds the account of the login id, or makes it, and opens a session.</summary>
public sealed class Connect : Rule<ConnectReq, ConnectAck>
{
    protected override ConnectAck Answer(Call call, ConnectReq request)
    {
        StoredTimes.PullBack(call.Account, call.Now);
        var user = call.User;
        // A user id of 0 marks an account not yet filled, so this is read before Fill runs.
        var isNew = user._id == 0;
        if (isNew)
        {
            NewAccount.Fill(call);
        }

        // Also for accounts that are older than a world.
        call.Stages.GiveFirstWaves();
        SeasonGoods.Drop(call);
        // Calendar days count, not hours: a login at 23:50 and another at 00:10 are each the first
        // of their day. It must be worked out before _lastConnectTime is overwritten below.
        var isFirstOfDay = isNew || user._lastConnectTime.Date < call.Now.Date;
        user._isCreated = isNew;
        user._prevConnectTime = isNew ? call.Now : user._lastConnectTime;
        user._lastConnectTime = call.Now;
        call.Account.Notes._noticesSeen.Clear();
        return new()
        {
            _requestKey = call.OpenSession(),
            _userKey = request._userKey,
            _bCreated = isNew,
            _isFirstLogin = isFirstOfDay,
            _accountPermission = call.Service.IsDev
                ? accountPermission.eType.ACCOUNT_MASTER
                : accountPermission.eType.ACCOUNT_USER,
            IsJoinedGuild = new GuildBook(call).IsMember,
        };
    }
}
