namespace Brimoth;

public sealed class WWWLevelUpKeepMark : WWWData<LevelUpKeepMarkReq, LevelUpKeepMarkAck>
{
    public override bool IsGuarded => false;
}

public sealed class LevelUpKeepMarkReq : ReqParam
{
    public List<int> _designId = [];

    /// <summary>Attempts, in the same order.</summary>
    public List<int> _count = [];
}

public sealed class LevelUpKeepMarkAck : AckParam
{
    public List<KeepMark> _mark = [];
    public RandomSeed _seed = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
