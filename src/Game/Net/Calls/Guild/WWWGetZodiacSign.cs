/*
 * Loads the zodiac signs into ZodiacSignManager, clearing the old ones first.
 */
namespace Brimoth;

public sealed class WWWGetZodiacSign : WWWData<GetZodiacSignReq, GetZodiacSignAck>
{
    /// <summary>
    /// Takes the answer alone, so that it can be applied without a request at hand.
    /// </summary>
    public static void Ack(GetZodiacSignAck ack)
    {
        ZodiacSignManager.Instance.Clear();
        ZodiacSignManager.Instance.SetData(ack._zodiacSigns, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetZodiacSignReq req, GetZodiacSignAck ack) => Ack(ack);
}

public sealed class GetZodiacSignReq : ReqParam;

public sealed class GetZodiacSignAck : AckParam
{
    public List<ZodiacSign>? _zodiacSigns;
}
