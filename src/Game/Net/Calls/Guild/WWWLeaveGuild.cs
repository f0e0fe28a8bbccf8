namespace Brimoth;

public sealed class WWWLeaveGuild : WWWData<LeaveGuildReq, LeaveGuildAck>;

public sealed class LeaveGuildReq : ReqParam;

public sealed class LeaveGuildAck : AckParam;
