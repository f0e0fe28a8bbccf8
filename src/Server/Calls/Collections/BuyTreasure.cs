/*
 * Sells the player one random treasure, with the number already owned choosing the price row and
 * going into the draw.
 */
namespace Brimoth.GameServer;

public sealed class BuyTreasure : Rule<BuyTreasureReq, BuyTreasureAck>
{
    protected override BuyTreasureAck Answer(Call call, BuyTreasureReq request)
    {
        var owned = call.Account.Get<GetTreasureAck>()._list ??= [];
        if (owned.Count >= TreasureRules.GetMaxCount(call.Account.Get<GetStageAck>()._listReward.Select(reward => reward._stageId)))
        {
            throw new Refusal(Texts.TreasuresFull);
        }

        // The row is keyed by the count before the purchase: 0 for the first treasure, 3 for the
        // fourth. Without a row the purchase is refused.
        call.Purse.Pay(Call.Table<DesignTreasurePrice>().GetData(owned.Count)?._needItem ?? throw new Refusal(Texts.Closed));
        var drawn = Call.Table<DesignTreasure>().GetRandom(owned.Count, owned.ConvertAll(treasure => treasure._treasureId))
            ?? throw new Refusal(Texts.Closed);
        owned.Add(new() { _treasureId = drawn.id, _level = 1, _createTime = call.Now });
        return new() { _list = owned };
    }
}
