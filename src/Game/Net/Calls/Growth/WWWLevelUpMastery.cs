/*
 * Levels up one mastery. The request carries its state from before, and the answer a mastery along
 * with items and money.
 */
namespace Brimoth;

public sealed class WWWLevelUpMastery : WWWData<LevelUpMasteryReq, LevelUpMasteryAck>;

public sealed class LevelUpMasteryReq : ReqParam
{
    /// <summary>As it was before.</summary>
    public Mastery _mastery = new();
}

public sealed class LevelUpMasteryAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public Mastery _mastery = new();
}
