/*
 * Returns the player's stored treasures, with an empty list put in place of a null one.
 */
namespace Brimoth.GameServer;

public sealed class GetTreasure : Rule<GetTreasureReq, GetTreasureAck>
{
    protected override GetTreasureAck Answer(Call call, GetTreasureReq request)
    {
        var treasures = call.Account.Get<GetTreasureAck>();
        treasures._list ??= [];
        return treasures;
    }
}
