namespace Brimoth;

/// <summary>A group of timed event buffs.</summary>
public sealed class EventBuffGroup
{
    public long _groupId;
    public bool _isInvisible;
    public int _orderNumber;

    /// <summary>A text number.</summary>
    public int _name;

    /// <summary>The heroes that the group is limited to; empty for all.</summary>
    public List<int> _characterConditionList = [];
    public Dictionary<EventBuff.Type, List<EventBuff>> _buffList = [];

    /// <summary>The buffs that the client evaluates.</summary>
    public List<EventBuff> _clientBuffList = [];
    public DateTime _startTime;
    public DateTime _endTime;

    /// <summary>0 Sunday to 6 Saturday; anything else means every day.</summary>
    public int _dayOfWeek;

    public bool IsDayOfWeek(DateTime curTime) => _dayOfWeek is < 0 or > 6 || _dayOfWeek == (int)curTime.DayOfWeek;
}
