/*
 * Fetches the zodiac signs and gives the whole reply to the shared Records; the sign list in it
 * may be null.
 */
namespace Brimoth;

public sealed class WWWGetZodiacSign : WWWData<GetZodiacSignReq, GetZodiacSignAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetZodiacSignAck ack) => Global.Instance.Records.Set(ack);

    protected override void Ack(GetZodiacSignReq req, GetZodiacSignAck ack) => Ack(ack);
}

public sealed class GetZodiacSignReq : ReqParam;

public sealed class GetZodiacSignAck : AckParam
{
    public List<ZodiacSign>? _zodiacSigns;
}
