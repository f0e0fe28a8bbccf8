/*
 * Raises an owned treasure by one level for the price in the row of that next level.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpTreasure : Rule<LevelUpTreasureReq, LevelUpTreasureAck>
{
    protected override LevelUpTreasureAck Answer(Call call, LevelUpTreasureReq request)
    {
        var treasure = Treasures.Owned(call, request._treasureId);
        // The refusal is TopLevel when the table has no next row, and Closed when there is one
        // that cannot be reached yet.
        var next = TreasureRules.GetReachableLevel(treasure, call.User._level)
            ?? throw new Refusal(treasure.GetDesignTreasureLevel()?.Next() is null ? Texts.TopLevel : Texts.Closed);
        call.Purse.Pay(next._needItem, request._isCash > 0 ? next.needItemRubyValue : null);
        treasure._level++;
        return new() { _data = treasure };
    }
}
