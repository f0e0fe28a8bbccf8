namespace Brimoth;

/// <summary>A claim that rides with an upload of progress.</summary>
public sealed class SpecialMissionRewardRequest
{
    public int _specialMissionId;
    public List<int> _criteriaValueNormalList = [];
    public List<int> _criteriaValuePremiumList = [];
}
