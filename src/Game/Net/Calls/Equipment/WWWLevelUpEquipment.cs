namespace Brimoth;

public sealed class WWWLevelUpEquipment : WWWData<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    /// <summary>The levels that the client has reached stand.</summary>
    protected override void Ack(LevelUpEquipmentReq req, LevelUpEquipmentAck ack) => Gain(ack._items, ack._itemMoneys);
}

public sealed class LevelUpEquipmentReq : ReqParam
{
    /// <summary>As the client holds it after its own level-ups.</summary>
    public Equipment _equipment = new();
}

public sealed class LevelUpEquipmentAck : AckParam
{
    public Equipment _equipment = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
