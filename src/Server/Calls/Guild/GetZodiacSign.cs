/*
 * Answers with the account's stored zodiac signs, a missing list becoming an empty one.
 */
namespace Brimoth.GameServer;

public sealed class GetZodiacSign : Rule<GetZodiacSignReq, GetZodiacSignAck>
{
    protected override GetZodiacSignAck Answer(Call call, GetZodiacSignReq request)
    {
        var signs = call.Account.Get<GetZodiacSignAck>();
        signs._zodiacSigns ??= [];
        return signs;
    }
}
