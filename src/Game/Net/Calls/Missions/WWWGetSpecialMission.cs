namespace Brimoth;

public sealed class WWWGetSpecialMission : WWWData<GetSpecialMissionReq, GetSpecialMissionAck>
{
    public static void Ack(GetSpecialMissionAck ack)
    {
        var missions = Global.Instance._specialMissionManager;
        missions.Clear();
        missions.AddSpecialMissionGroup(ack._specialMissionGroupList);
        missions.AddSpecialMissionReward(ack._specialMissionRewardList);
    }

    protected override void Ack(GetSpecialMissionReq req, GetSpecialMissionAck ack) => Ack(ack);
}

public sealed class GetSpecialMissionReq : ReqParam;

public sealed class GetSpecialMissionAck : AckParam
{
    public List<SpecialMissionGroupData> _specialMissionGroupList = [];
    public List<SpecialMissionRewardData> _specialMissionRewardList = [];
}
