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

        call.Purse.Pay(Call.Table<DesignTreasurePrice>().GetData(owned.Count)?._needItem ?? throw new Refusal(Texts.Closed));
        var drawn = Call.Table<DesignTreasure>().GetRandom(owned.Count, owned.ConvertAll(treasure => treasure._treasureId))
            ?? throw new Refusal(Texts.Closed);
        owned.Add(new() { _treasureId = drawn.id, _level = 1, _createTime = call.Now });
        return new() { _list = owned };
    }
}

public static class Treasures
{
    public static TreasureData Owned(Call call, int id) =>
        call.Account.Get<GetTreasureAck>()._list?.Find(treasure => treasure._treasureId == id) ?? throw new Refusal(Texts.NotOwned);
}

public sealed class LevelUpTreasure : Rule<LevelUpTreasureReq, LevelUpTreasureAck>
{
    protected override LevelUpTreasureAck Answer(Call call, LevelUpTreasureReq request)
    {
        var treasure = Treasures.Owned(call, request._treasureId);
        var next = TreasureRules.GetReachableLevel(treasure, call.User._level)
            ?? throw new Refusal(treasure.GetDesignTreasureLevel()?.Next() is null ? Texts.TopLevel : Texts.Closed);
        call.Purse.Pay(next._needItem, request._isCash > 0 ? next.needItemRubyValue : null);
        treasure._level++;
        return new() { _data = treasure };
    }
}

/// <summary>Pays back what its levels have cost.</summary>
public sealed class SellTreasure : Rule<SellTreasureReq, SellTreasureAck>
{
    protected override SellTreasureAck Answer(Call call, SellTreasureReq request)
    {
        var treasure = Treasures.Owned(call, request._treasureId);
        call.Purse.Gain(TreasureRules.GetInvested(treasure));
        call.Account.Get<GetTreasureAck>()._list!.Remove(treasure);
        return new();
    }
}
