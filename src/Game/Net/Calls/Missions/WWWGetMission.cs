namespace Brimoth;

public sealed class WWWGetMission : WWWData<GetMissionReq, GetMissionAck>
{
    public override bool IsGuarded => false;

    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetMissionAck ack) => Global.Instance.Records.Set(ack);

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
