/*
 * Adds the loaded special mission groups and their rewards to the global state.
 */
namespace Brimoth;

public sealed class WWWGetSpecialMission : WWWData<GetSpecialMissionReq, GetSpecialMissionAck>
{
    /// <summary>
    /// Needs no request object, so an answer received in another way can be applied as well; the
    /// override below uses it for its own.
    /// </summary>
    public static void Ack(GetSpecialMissionAck ack)
    {
        Global.Instance.AddSpecialMissionGroupDataList(ack._specialMissionGroupList);
        Global.Instance.AddSpecialMissionRewardDataList(ack._specialMissionRewardList);
    }

    protected override void Ack(GetSpecialMissionReq req, GetSpecialMissionAck ack) => Ack(ack);
}

public sealed class GetSpecialMissionReq : ReqParam;

public sealed class GetSpecialMissionAck : AckParam
{
    public List<SpecialMissionGroupData> _specialMissionGroupList = [];
    public List<SpecialMissionRewardData> _specialMissionRewardList = [];
}
