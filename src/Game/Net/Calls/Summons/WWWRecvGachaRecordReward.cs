/*
 * Collects the rewards of a step group. The goods and the reward records are stored first, then
 * the rewards are announced and the pets booked, and the shop and collection redraw last so that
 * they show the finished state.
 */
namespace Brimoth;

public sealed class WWWRecvGachaRecordReward : WWWData<RecvGachaRecordRewardReq, RecvGachaRecordRewardAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(RecvGachaRecordRewardReq req, RecvGachaRecordRewardAck ack)
    {
        Gain(ack);
        // Goes through the entries one at a time with the single-record setters, unlike
        // WWWGetGachaRecord, which passes whole lists.
        ack._rewards.ForEach(GachaManager.Instance.SetGachaRecordReward);
        ack._rewardRepeats.ForEach(GachaManager.Instance.SetGachaRecordRewardRepeat);
        if (ack._itemRewards.Count > 0)
        {
            PopupMailGetAll.Announce(ack._itemRewards);
        }

        GainPets(ack._pets, ack._items);
        PopupManager.Find<PopupShop>()?.UpdateUI(Init: false);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.GachaRecordReward);
    }
}

public sealed class RecvGachaRecordRewardReq : ReqParam
{
    public int _stepGroup;
}

public sealed class RecvGachaRecordRewardAck : GoodsAck
{
    public List<GachaRecordReward> _rewards = [];
    public List<GachaRecordRewardRepeat> _rewardRepeats = [];
    public List<ItemReward> _itemRewards = [];
    public List<Pet> _pets = [];
}
