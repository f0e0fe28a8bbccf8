using System.Diagnostics.CodeAnalysis;

namespace Brimoth;

/// <summary>The special missions, for the answers and menus outside that feature.</summary>
public sealed partial class Global
{
    /// <summary>Replaces all records of the special missions.</summary>
    public void AddSpecialMissionGroupDataList(List<SpecialMissionGroupData> list)
    {
        _specialMissionManager.Clear();
        list.ForEach(AddSpecialMissionGroupData);
    }

    public void AddSpecialMissionGroupData(SpecialMissionGroupData group) => _specialMissionManager.AddSpecialMissionGroup(group);

    public void AddSpecialMissionRewardDataList(List<SpecialMissionRewardData> list) => _specialMissionManager.AddSpecialMissionReward(list);

    public SpecialMissionGroupData? GetSpecialMissionGroup(int specialMissionId) =>
        _specialMissionManager.GetSpecialMissionGroup(specialMissionId);

    public bool IsSpecialMissionPremium(int specialMissionId) => _specialMissionManager.IsPremium(specialMissionId);

    public bool IsSpecialMissionComplete(int specialMissionId) => _specialMissionManager.IsCompleteGroup(specialMissionId);

    /// <param name="specialMissionId">0 asks about all of them.</param>
    public bool IsNewSpecialMissionReward(int specialMissionId) =>
        specialMissionId == 0 ? _specialMissionManager.IsNew() : _specialMissionManager.IsNew(specialMissionId);

    public void DoneNewSpecialMission(int specialMissionId) => _specialMissionManager.DoneNew(specialMissionId);

    /// <summary>Finds the step that the player is on in the chain of a mission: the first that is open and not complete.</summary>
    public bool GetLastSpecialMissionGroup(int missionId, [NotNullWhen(true)] out DesignSpecialMission.Data? row)
    {
        var (table, now) = (TableManager.Require<DesignSpecialMission>(), Util.GetCurrentTime());
        row = table.GetData(missionId) is { _group: > 0, _stepGroup: > 0 } mission
            ? table.GetDataGroup(mission._group, mission._stepGroup)
                .Find(step => now.IsBetween(step._startDate, step._endDate) && !IsSpecialMissionComplete(step._id))
            : null;
        return row is not null;
    }
}
