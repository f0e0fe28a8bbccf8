/*
 * Holds the player's days in a login event, with flags for presence and claim.
 */
namespace Brimoth;

public sealed class EventLoginUserData : EventUserData
{
    public DateTime _loginEventStartTime;
    public List<EventLogin.Data.EventLoginDayInfo> _listData = [];
    public List<EventLogin.Data.EventLoginDayInfo> _successRewardData = [];
    public bool _isSuccessReward;
}
