/*
 * Binds the gacha record request to its answer type; Load does the rest.
 */
namespace Brimoth.GameServer;

public sealed class GetGachaRecord : Load<GetGachaRecordReq, GetGachaRecordAck>;
