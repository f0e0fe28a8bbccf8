namespace Brimoth;

/// <summary>One reward step taken.</summary>
public sealed class SpecialMissionRewardData
{
    public int _specialMissionId;

    /// <summary>The step's goal, which names it.</summary>
    public int _criteriaValue;

    /// <summary>On the premium track.</summary>
    public bool _isPremium;
    public int _rewardId;
    public DateTime _rewardTime;

    public DesignSpecialMission.Data? GetDesignSpecialMission() =>
        TableManager.Get<DesignSpecialMission>()?.GetData(_specialMissionId);
}
