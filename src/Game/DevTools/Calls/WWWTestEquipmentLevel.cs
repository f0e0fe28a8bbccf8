/*
 * Sets the level of equipment and stores each record that the answer brings.
 */
namespace Brimoth;

public sealed class WWWTestEquipmentLevel : DevCall<TestEquipmentLevelReq, TestEquipmentLevelAck>
{
    protected override void Apply(TestEquipmentLevelReq req, TestEquipmentLevelAck ack)
    {
        var equipment = EquipmentManager.Instance;
        // Each record skips its own update, so ten records cost one round of UpdateBonuses instead
        // of ten updates.
        ack._equipments.ForEach(record => equipment.SetEquipment(record, contentsFunctionDataUpdate: false));
        UpdateBonuses();
    }
}

public sealed class TestEquipmentLevelReq : ReqParam
{
    public int _itemId;
    public int _level;
}

public sealed class TestEquipmentLevelAck : AckParam
{
    public List<Equipment> _equipments = [];
}
