namespace Brimoth.GameServer;

/// <summary>Long missions with a row of rewards, on a free and a bought track.</summary>
public sealed class GetSpecialMission : Rule<GetSpecialMissionReq, GetSpecialMissionAck>
{
    protected override GetSpecialMissionAck Answer(Call call, GetSpecialMissionReq request)
    {
        foreach (var row in Call.Table<DesignSpecialMission>().GetMissionList(call.Now, isAllStep: true))
        {
            Group(call, row);
        }

        return call.Account.Get<GetSpecialMissionAck>();
    }

    /// <summary>The account's record of a mission that is on.</summary>
    public static SpecialMissionGroupData? Group(Call call, DesignSpecialMission.Data row)
    {
        if (call.Now < row._startDate || call.Now > row._endDate)
        {
            return null;
        }

        var groups = call.Account.Get<GetSpecialMissionAck>()._specialMissionGroupList;
        return groups.FindOrAdd(
            other => other._specialMissionId == row._id,
            () => new() { _specialMissionId = row._id, _endDate = row._endDate });
    }
}
