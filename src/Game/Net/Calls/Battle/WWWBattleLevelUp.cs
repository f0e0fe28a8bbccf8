/*
 * Applies a level-up that the server confirms. Ack hands the goods to Gain, asks for the storage,
 * refreshes the screens and then handles what depends on the new level: the mission, the name
 * notice and the analytics event. The old level comes from req._User, the new one from Global,
 * read after Gain.
 */
namespace Brimoth;

public sealed class WWWBattleLevelUp : WWWData<BattleLevelUpReq, BattleLevelUpAck>
{
    private const int ReportedLevel = 100;

    public override bool IsGuarded => false;

    public override bool isIndicator() => false;

    protected override void Ack(BattleLevelUpReq req, BattleLevelUpAck ack)
    {
        if (!ack._isLevelUp)
        {
            return;
        }

        Gain(ack);
        WebConnector.Add<WWWGetLastStorage>().Req();
        UpgradeManager.Instance.CheckUpgradeNewSince(req._User._level);
        CUser.UpdateUI();
        PopupManager.Open<PopupLevelUp>().InitPopup(req._User._level, Global.Instance.GetUserLevel());
        PopupManager.Find<PopupWorld>()?.UpdateLevelUp();
        MainScene.CheckStoreReview();
        var global = Global.Instance;
        var level = global.GetUserLevel();
        MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.Lv, level);
        if (level >= NameRules.RequiredFromLevel && !global._gameData.IsClientSave(ClientSave.eType.ChangeName))
        {
            MainScene.AddNotice(MainScene.Notice.ChangeName);
            MainScene.MainNextNotice();
        }

        // Logs the crossing of level 100 even when levels are skipped: 98 to 103 logs 100, while
        // 100 to 101 logs nothing.
        if (req._User._level < ReportedLevel && level >= ReportedLevel)
        {
            AnalyticsIntegration.Instance.LogUserLevel(ReportedLevel);
        }
    }
}

public sealed class BattleLevelUpReq : ReqParam
{
    public int _afterLevel;
}

public sealed class BattleLevelUpAck : GoodsAck
{
    public bool _isLevelUp;
}
