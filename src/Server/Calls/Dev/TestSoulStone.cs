/*
 * Gives one soul stone of a known design at the requested position and answers with the stones and
 * kinds held after that.
 */
namespace Brimoth.GameServer;

public sealed class TestSoulStone : DevRule<TestSoulStoneReq, TestSoulStoneAck>
{
    protected override TestSoulStoneAck Change(Call call, TestSoulStoneReq request)
    {
        call.Goods.GiveSoulStone(Known(Call.Table<DesignSoulStone>().GetData(request._id)).id, request._posX, request._posY);
        return new() { _soulStones = call.Goods.SoulStones, _soulStoneAcquireds = call.Goods.SoulStoneKinds };
    }
}
