namespace Brimoth;

public sealed class WWWLevelUpEquipment : WWWData<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    public override bool IsGuarded => false;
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
