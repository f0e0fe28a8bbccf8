/*
 * Logs the player out through AccountLink when the account reset is answered, without keeping the
 * login.
 */
namespace Brimoth;

public sealed class WWWResetAccount : WWWData<ResetAccountReq, ResetAccountAck>
{
    protected override void Ack(ResetAccountReq req, ResetAccountAck ack) => AccountLink.LogOut(keepsLogin: false);
}

public sealed class ResetAccountReq : ReqParam;

public sealed class ResetAccountAck : AckParam;
