namespace Brimoth;

public sealed class WWWDeleteGuild : WWWData<DeleteGuildReq, DeleteGuildAck>;

public sealed class DeleteGuildReq : ReqParam;

public sealed class DeleteGuildAck : AckParam;
