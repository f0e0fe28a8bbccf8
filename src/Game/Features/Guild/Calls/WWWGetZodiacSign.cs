/*
 * Fetches the zodiac signs and puts them into ZodiacSignManager. It derives from WWWData directly,
 * so it has none of GuildCall's membership handling.
 */
namespace Brimoth;

public sealed class WWWGetZodiacSign : WWWData<GetZodiacSignReq, GetZodiacSignAck>
{
    /// <summary>Static, so that the login's batch can apply it too.</summary>
    public static void Ack(GetZodiacSignAck ack)
    {
        // Cleared first, so that the answer replaces the former signs.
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
