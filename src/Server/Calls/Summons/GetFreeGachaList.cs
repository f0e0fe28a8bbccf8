namespace Brimoth.GameServer;

/// <summary>All offers come with the other list.</summary>
public sealed class GetFreeGachaList : Rule<GetFreeGachaListReq, GetFreeGachaListAck>
{
    protected override GetFreeGachaListAck Answer(Call call, GetFreeGachaListReq request) => new();
}
