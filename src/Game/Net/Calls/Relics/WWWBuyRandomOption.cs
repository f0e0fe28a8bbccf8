namespace Brimoth;

public sealed class WWWBuyRandomOption : WWWData<BuyRandomOptionReq, BuyRandomOptionAck>
{
    public override bool IsGuarded => false;
}

public sealed class BuyRandomOptionReq : ReqParam
{
    /// <summary>A number of <see cref="RandomOption.eType"/>.</summary>
    public int _type;
    public int _itemId;

    /// <summary>Rolls since the last request.</summary>
    public int _count;
}

public sealed class BuyRandomOptionAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<RandomOption> _randomOptions = [];
    public RandomSeed _seed = new();
}
