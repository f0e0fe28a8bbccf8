namespace Brimoth.GameServer;

public sealed class GetGachaList : Rule<GetGachaListReq, GetGachaListAck>
{
    /// <summary>The client asks every ten minutes: what begins until then goes out already.</summary>
    private static readonly TimeSpan Lookahead = TimeSpan.FromMinutes(20);

    protected override GetGachaListAck Answer(Call call, GetGachaListReq request) => new()
    {
        _list = call.Definitions.Offers.FindAll(offer => offer._startTime < call.Now + Lookahead && call.Now < offer._endTime),
    };
}
