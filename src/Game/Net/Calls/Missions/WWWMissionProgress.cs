/*
 * Uploads mission counts, takes over a new mission list if the answer brings one, and then sends
 * the claim that waited for the upload.
 */
namespace Brimoth;

public sealed class WWWMissionProgress : WWWData<MissionProgressReq, MissionProgressAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(MissionProgressReq req, MissionProgressAck ack)
    {
        // Null leaves the missions as they are, while an empty list is still passed on.
        if (ack._listData is { } missions)
        {
            MissionListManager.Instance.SetMissionList(missions);
        }

        PopupEvent.Refresh();
        // The ids to claim come from the request; nothing is sent for a null or empty list, or
        // while another claim is under way.
        if (req.rewardSyncList is { Count: > 0 } claims && !WebConnector.IsReq<WWWMissionReward>())
        {
            WebConnector.Add<WWWMissionReward>().Send(reward => reward._missionIdList = claims);
        }

        MissionProgressManager.Instance.ForceIfUrgent();
    }
}

public sealed class MissionProgressReq : ReqParam
{
    /// <summary>Ids of mission-list rows, not of missions.</summary>
    public List<int> _missionIdList = [];
    public List<long> _missionCurValueList = [];

    /// <summary>Claimed right after this upload.</summary>
    public List<int>? rewardSyncList;

    /// <summary>Reports these, and nothing else.</summary>
    public void SplitMissionProgressData(IEnumerable<MissionProgressData> list)
    {
        // Clearing only one list would pair the ids with the wrong counts.
        _missionIdList.Clear();
        _missionCurValueList.Clear();
        foreach (var data in list)
        {
            AddMissionProgressData(data);
        }
    }

    /// <summary>
    /// Each call adds to both lists, so row 12 at count 5 becomes 12 and 5 at the same position.
    /// </summary>
    public void AddMissionProgressData(MissionProgressData data)
    {
        _missionIdList.Add(data._missionListId);
        _missionCurValueList.Add(data._curValue);
    }
}

public sealed class MissionProgressAck : AckParam
{
    public List<MissionProgressData> _missionDataList = [];
    public List<MissionData>? _listData;
}
