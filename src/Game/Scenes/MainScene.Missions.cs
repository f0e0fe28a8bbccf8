/*
 * Tells the mission and guide managers which world and stage the player has just entered.
 * InitMissions starts the play time and requests the personal missions, then reports the kind of
 * world through ReportWorld, the world id and the stage, and ends with the recount in
 * CheckMissionList.
 */
using ContentType = Brimoth.DesignGuideContents.Data.Type;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Reports each entry of the scene to the missions.</summary>
public sealed partial class MainScene
{
    /// <summary>Recounts every goal that describes a state.</summary>
    public static void CheckMissionList() =>
        MissionProgressManager.Instance.UpdateMissionFixProgressList(TableManager.Require<DesignCriteria>().GetTypeList(), isQuickUpdate: true);

    /// <summary>
    /// Only the kinds listed count as an attempt or complete a guide content; any other kind passes
    /// without a report. A guild battle does both.
    /// </summary>
    private static void ReportWorld(WorldMapType type)
    {
        var (progress, contents) = (MissionProgressManager.Instance, GuideContentsManager.Instance);
        switch (type)
        {
            case WorldMapType.Promotion:
                progress.AddFixMissionProgress(TYPE.Promotion_Try, 1);
                break;
            case WorldMapType.WorldBoss:
                progress.AddFixMissionProgress(TYPE.TryWorldBoss, 1);
                break;
            case WorldMapType.Passive:
                contents.CompleteState(ContentType.In_World_Passive);
                break;
            case WorldMapType.Pattern:
                contents.CompleteState(ContentType.Play_PatternDungeon);
                break;
            case WorldMapType.GuildBattle:
                contents.CompleteState(ContentType.Play_GuildBattle);
                progress.AddMissionProgress(TYPE.GuildBattle_Try, 1);
                break;
        }
    }

    /// <summary>
    /// Reads IsFirstScene, _worldId and _stage, so these must be set before the call. The recount
    /// stays last, after the reports of this entry.
    /// </summary>
    private void InitMissions(DesignWorld.Data world)
    {
        var progress = MissionProgressManager.Instance;
        PlayTimeMission.Instance.Init(IsFirstScene);
        MissionListManager.Instance.ReqMissionPersonalNew();
        ReportWorld(world._worldMapType);
        progress.AddFixMissionProgress(TYPE.WorldIn_Target, 1, _worldId);
        progress.AddFixMissionProgress(TYPE.StageIn_Target, 1, _stage);
        progress.UpdateLoginDayMission();
        CheckMissionList();
    }
}
