/*
 * Reports random option rolls in batches under the RandomOption seed, then books the goods, stores
 * the seed the server returns and counts missions.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWBuyRandomOption() : WWWSeededSteps<BuyRandomOptionReq, BuyRandomOptionAck>(RandomSeed.eType.RandomOption)
{
    protected override void Ack(BuyRandomOptionReq req, BuyRandomOptionAck ack)
    {
        Gain(ack);
        StoreSeed(ack._seed);
        // Each mission grows by the rolls in the batch, not by one per request: a count of 12 adds
        // 12 to all three.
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
