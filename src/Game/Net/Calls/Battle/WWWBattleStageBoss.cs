/*
 * Settles a won boss stage; the request has no field for a loss, and Ack logs a win each time. The
 * goods go to Gain first, then the stage is stored and its clear counted, and after that the win
 * is shown and the open screens are refreshed.
 */
namespace Brimoth;

public sealed class WWWBattleStageBoss : WWWData<BattleStageBossReq, BattleStageBossAck>
{
    public override bool MaySpend => false;

    public override bool isIndicator() => false;

    protected override void Ack(BattleStageBossReq req, BattleStageBossAck ack)
    {
        Gain(ack);
        // Read before the stage is stored, so the popup gets the count from before that step.
        var treasureRoom = TreasureManager.Instance.MaxTreasureCount();
        if (StoreStage(ack._stage, contentsFunctionDataUpdate: true))
        {
            var stage = ack._stage.GetDesignStage();
            if (ack._firstRewards.Count > 0 && stage is not null)
            {
                StageManager.Instance.SetStageReward(stage._id);
            }

            AddClears(stage, 1);
        }

        // The win is shown only if the current battle is still the one for this stage when the
        // answer comes.
        if (MainScene.CurrentBattle is { } battle && battle._designStage == FindStage(req._worldId, req._stage))
        {
            StageWin.Instance.Show(battle,
                () => PopupManager.Open<PopupBattleResultFieldBoss>().InitPopup(battle, ack._firstRewards, treasureRoom));
        }

        GlobalMenu.Instance?.UpdateOpenedMenus();
        PopupManager.Find<PopupWorld>()?.UpdateStageClear();
        AnalyticsIntegration.Instance.Battle(isWin: true, req._worldId, req._stage);
        LogStage(isWin: true, FindStage(req._worldId, req._stage));
    }
}

public sealed class BattleStageBossReq : ReqParam
{
    public int _worldId;
    public int _stage;
}

public sealed class BattleStageBossAck : GoodsAck
{
    public Stage? _stage;
    public List<ItemReward> _firstRewards = [];
}
