/*
 * Reports random option rolls to the server in batches, then books the goods, the new seed and the
 * mission progress. Req notes the draw count that Ack needs later, so the two share _draws.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWBuyRandomOption : WWWData<BuyRandomOptionReq, BuyRandomOptionAck>
{
    private int _draws;

    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    public override bool Req()
    {
        // Taken when the request leaves, not when the answer comes, because draws made in between
        // are not part of this request.
        _draws = Global.Instance.GetSeedDraws(RandomSeed.eType.RandomOption);
        return base.Req();
    }

    /// <summary>The client has applied the rolls already.</summary>
    protected override void Ack(BuyRandomOptionReq req, BuyRandomOptionAck ack)
    {
        Gain(ack);
        Global.Instance.SetRandomSeeds(ack._seed, _draws);
        // Three missions advance by the same number of rolls; the last also passes the item id.
        AddMission(TYPE.Stat_RandomOption, req._count);
        AddMission(TYPE.Skin_RandomOption, req._count);
        AddMission(TYPE.Skin_RandomOption_Target, req._count, req._itemId);
    }
}

public sealed class BuyRandomOptionReq : ReqParam
{
    public const int MostRolls = 1000;

    /// <summary>A number of <see cref="RandomOption.eType"/>.</summary>
    public int _type;
    public int _itemId;

    /// <summary>Rolls since the last request.</summary>
    public int _count;
}

public sealed class BuyRandomOptionAck : GoodsAck
{
    public List<RandomOption> _randomOptions = [];
    public RandomSeed _seed = new();
}
