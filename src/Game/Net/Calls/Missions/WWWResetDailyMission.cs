namespace Brimoth;

public sealed class WWWResetDailyMission : WWWData<ResetDailyMissionReq, ResetDailyMissionAck>
{
    public override bool MaySpend => false;

    /// <summary>What was counted today goes first, so that the answer holds it.</summary>
    public override bool Req()
    {
        MissionProgressManager.Instance.Req();
        return base.Req();
    }

    protected override void Ack(ResetDailyMissionReq req, ResetDailyMissionAck ack)
    {
        Gain(ack);

        // What was due by now is gone, and the next date counts.
        Global.Instance._gameData.SetClientSave(
            new ClientSave { _type = (int)ClientSave.eType.ContentReset, _updateTime = Util.GetCurrentTime() });
        WebConnector.Add<WWWGetLastStorage>().Req();
        var progress = MissionProgressManager.Instance;
        progress.Load(ack._listData, ack._listProgressData, ack._achievementList);
        progress.UpdateLoginDayMission();
        if (Global.Instance._gameData.GetClientSaveData(ClientSave.eType.LastBattleGuildBossTime)?._updateTime.Date == Util.GetCurrentDay()
            && TableManager.Require<DesignWorld>().GetGuildBossWorld() is { } world)
        {
            progress.AddFixMissionProgress(DesignCriteria.Data.TYPE.WorldClear_Target, 1, world._id);
        }

        if (GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission() is { } goal && MissionRules.IsClosed(goal, Util.GetCurrentTime()))
        {
            WebConnector.Add<WWWGetMission>().Req();
        }

        // What starts over is filled again by what the player has reached long ago.
        MainScene.CheckMissionList();
        MissionListManager.Instance.UpdateNewMarks();
        PopupEvent.Refresh();
    }
}

public sealed class ResetDailyMissionReq : ReqParam;

/// <summary>Its goods are those that have ended with yesterday.</summary>
public sealed class ResetDailyMissionAck : GoodsAck
{
    public List<MissionData> _listData = [];
    public List<MissionProgressData> _listProgressData = [];
    public List<AchievementData> _achievementList = [];
}
