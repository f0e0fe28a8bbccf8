/*
 * Loads the player's random options into the shared Records.
 */
namespace Brimoth;

public sealed class WWWGetRandomOption : WWWData<GetRandomOptionReq, GetRandomOptionAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetRandomOptionAck ack) => Global.Instance.Records.Set(ack);

    /// <summary>
    /// The static overload does the work, because WWWGetGameData has only the answer and no request
    /// to pass.
    /// </summary>
    protected override void Ack(GetRandomOptionReq req, GetRandomOptionAck ack) => Ack(ack);
}

public sealed class GetRandomOptionReq : ReqParam;

public sealed class GetRandomOptionAck : AckParam
{
    public List<RandomOption> _randomOptions = [];
}
