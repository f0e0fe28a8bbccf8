using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>State of one 7-day shop event.</summary>
public sealed class EventShopDaily
{
    public int _designId;
    public DateTime _prevUpdateTime;
    public DateTime _updateTime;
    public int _buyDays;
    public DateTime _buyTime;
    public bool _isReward1;
    public bool _isReward2;
    public bool _isReward3;
    public bool _isReward4;
    public bool _isReward5;
    public bool _isReward6;
    public bool _isReward7;

    /// <summary>The rewards taken, in the order of the days. Days that are left out count as not taken.</summary>
    [JsonIgnore]
    public List<bool> _isRewards
    {
        get => [_isReward1, _isReward2, _isReward3, _isReward4, _isReward5, _isReward6, _isReward7];
        set
        {
            _isReward1 = value.ElementAtOrDefault(0);
            _isReward2 = value.ElementAtOrDefault(1);
            _isReward3 = value.ElementAtOrDefault(2);
            _isReward4 = value.ElementAtOrDefault(3);
            _isReward5 = value.ElementAtOrDefault(4);
            _isReward6 = value.ElementAtOrDefault(5);
            _isReward7 = value.ElementAtOrDefault(6);
        }
    }

    public int GetRewardCount() => _isRewards.Count(static taken => taken);
}
