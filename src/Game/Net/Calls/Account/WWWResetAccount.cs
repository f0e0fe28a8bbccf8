namespace Brimoth;

public sealed class WWWResetAccount : WWWData<ResetAccountReq, ResetAccountAck>;

public sealed class ResetAccountReq : ReqParam;

public sealed class ResetAccountAck : AckParam;
