/*
 * Replaces the client's mission state with a full answer: missions, progress, achievements, the
 * guide mission and the day reward flag.
 */
namespace Brimoth;

public sealed class WWWGetMission : WWWData<GetMissionReq, GetMissionAck>
{
    public override bool IsGuarded => false;

    public static void Ack(GetMissionAck ack)
    {
        var store = MissionListManager.Instance;
        store.Clear();
        // Comes after Clear, so that clearing cannot undo it.
        store._isCompleteReward = ack._isDayCompleteReward;
        MissionProgressManager.Instance.Load(ack._listData, ack._listProgressData, ack._achievementList);
        GuideMissionManager.Instance.SetGuideMission(ack._guideMission);
        // The marks and the event popup come last, when the stores above hold the new data.
        store.UpdateNewMarks();
        PopupEvent.Refresh();
    }

    protected override void Ack(GetMissionReq req, GetMissionAck ack) => Ack(ack);
}

public sealed class GetMissionReq : ReqParam;

public sealed class GetMissionAck : AckParam
{
    public List<MissionData> _listData = [];
    public List<MissionProgressData> _listProgressData = [];
    public List<AchievementData> _achievementList = [];
    public GuideMissionProgressData _guideMission = new();
    public bool _isDayCompleteReward;
}
