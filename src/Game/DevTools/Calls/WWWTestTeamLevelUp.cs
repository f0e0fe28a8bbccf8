/*
 * Sends experience or a level change for the team and books what the answer brings.
 */
namespace Brimoth;

public sealed class WWWTestTeamLevelUp : DevCall<TestTeamLevelUpReq, TestTeamLevelUpAck>
{
    protected override void Apply(TestTeamLevelUpReq req, TestTeamLevelUpAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        // Follows Gain, so that the display is drawn from the new amounts.
        CUser.UpdateUI();
    }
}

public sealed class TestTeamLevelUpReq : ReqParam
{
    public bool _isAdd;
    public long _exp;
    public bool _isLevel;
}

public sealed class TestTeamLevelUpAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
