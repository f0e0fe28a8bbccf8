namespace Brimoth;

public sealed class WWWTestEquipmentLevel : WWWData<TestEquipmentLevelReq, TestEquipmentLevelAck>;

public sealed class TestEquipmentLevelReq : ReqParam
{
    public int _itemId;
    public int _level;
}

public sealed class TestEquipmentLevelAck : AckParam
{
    public List<Equipment> _equipments = [];
}
