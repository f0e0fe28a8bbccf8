namespace Brimoth;

/// <summary>For whom an event is meant.</summary>
public static class Audience
{
    /// <summary>
    /// New players are so for some days after their account was made; returning ones were away for some days before this
    /// connection. Any other kind includes everybody.
    /// </summary>
    public static bool Includes(DesignMission.Data.ConditionType type, int days, CUser user, DateTime prevConnectTime) => type switch
    {
        DesignMission.Data.ConditionType.NewUser => (Util.GetCurrentTime() - user._createTime).TotalDays <= days,
        DesignMission.Data.ConditionType.ReturnUser => (user._lastConnectTime - prevConnectTime).TotalDays >= days,
        _ => true,
    };
}
