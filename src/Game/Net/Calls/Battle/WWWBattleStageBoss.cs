namespace Brimoth;

public sealed class WWWBattleStageBoss : WWWData<BattleStageBossReq, BattleStageBossAck>
{
    public override bool isIndicator() => false;

    protected override void Ack(BattleStageBossReq req, BattleStageBossAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        PopupLock.Close();
        if (ack._stage is { } record)
        {
            var stages = StageManager.Instance;
            var stage = record.GetDesignStage();
            var slots = (stages.IsOpenAccessory(), stages.IsOpenCharm());
            stages.SetStage(record, contentsFunctionDataUpdate: true);
            if (ack._firstRewards.Count > 0 && stage is not null)
            {
                stages.SetStageReward(stage._id);
            }

            // Pieces of a slot count from its opening on.
            if (slots != (stages.IsOpenAccessory(), stages.IsOpenCharm()))
            {
                EquipmentManager.Instance.UpdateContentsFunction();
            }

            AddClears(stage, 1);
        }

        AnalyticsIntegration.Instance.Battle(isWin: true, req._worldId, req._stage);
        LogStage(isWin: true, FindStage(req._worldId, req._stage));
    }
}

public sealed class BattleStageBossReq : ReqParam
{
    public int _worldId;
    public int _stage;
}

public sealed class BattleStageBossAck : AckParam
{
    public Stage? _stage;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _firstRewards = [];
}
