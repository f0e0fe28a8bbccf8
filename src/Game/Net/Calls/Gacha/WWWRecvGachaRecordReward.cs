/*
 * Claims the gacha record rewards of one step group. The call has no steps of its own: the answer
 * carries the goods, pets and reward records for its user to apply.
 */
namespace Brimoth;

public sealed class WWWRecvGachaRecordReward : WWWData<RecvGachaRecordRewardReq, RecvGachaRecordRewardAck>
{
    public override bool IsGuarded => false;
}

public sealed class RecvGachaRecordRewardReq : ReqParam
{
    public int _stepGroup;
}

public sealed class RecvGachaRecordRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<GachaRecordReward> _rewards = [];
    public List<GachaRecordRewardRepeat> _rewardRepeats = [];
    public List<ItemReward> _itemRewards = [];
    public List<Pet> _pets = [];
}
