namespace Brimoth;

public sealed class WWWBattleStage : WWWData<BattleStageReq, BattleStageAck>
{
    /// <summary>Only normal worlds are free to enter.</summary>
    public override bool MaySpend => TableManager.Get<DesignWorld>()?.GetData(GetReq()._worldId)?.IsNormalWorld() != true;

    /// <summary>Only a sweep is pressed. The end of a fight may come at the same moment, and without its answer the fight stands still.</summary>
    public override bool IsGuarded => GetReq()._sweepCount > 0;

    public override bool isIndicator() => false;

    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();

    protected override void Ack(BattleStageReq req, BattleStageAck ack)
    {
        Global.Instance._instantShopInventory.Add(ack._instantShop);
        var stage = FindStage(req._worldId, req._stage);
        var world = stage?.GetDesignWorld();
        if (StoreStage(ack._stage, contentsFunctionDataUpdate: false) && ack._isWin)
        {
            AddClears(stage, req._sweepCount);
        }

        if (world?.IsNormalWorld() == false && req._sweepCount == 0)
        {
            ReturnTo(stage);
        }

        AnalyticsIntegration.Instance.Battle(ack._isWin, req._worldId, req._stage);
        if (!ack._isWin || StageManager.Instance._isFirstClear)
        {
            LogStage(ack._isWin, stage);
        }

        Global.Instance._adsManager.UpdateAds(ack._adsList);
        if (world?.IsNormalWorld() == true && MainScene.CurrentBattle is { } battle && battle._designStage == stage)
        {
            GlobalMenu.Instance?.UpdateOpenedMenus();
            PopupManager.Find<PopupWorld>()?.UpdateStageClear();
            StageWin.Instance.Show(battle, () => PopupManager.Open<PopupBattleConquestResult_Success>().InitPopup(battle));
        }
    }
}

public sealed class BattleStageReq : BattleReqParam
{
    public int _worldId;

    /// <summary>The number within the world.</summary>
    public int _stage;
    public bool _isWin;

    /// <summary>0 for a played battle.</summary>
    public int _sweepCount;
    public bool _isLeft;

    /// <summary>Entered for a watched advertisement.</summary>
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class BattleStageAck : BattleAckParam
{
    public bool _isWin;

    /// <summary>Absent when nothing changed.</summary>
    public Stage? _stage;
    public string _exp = "0";
    public List<ItemReward> _firstRewards = [];

    /// <summary>Offers that the clear opened.</summary>
    public List<InstantShop> _instantShop = [];
    public int _beforeWorldRank;
    public int _afterWorldRank;
    public List<AdsData> _adsList = [];
}
