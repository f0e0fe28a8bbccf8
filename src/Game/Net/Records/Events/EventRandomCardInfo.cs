namespace Brimoth;

/// <summary>State of one card event.</summary>
public sealed class EventRandomCardInfo
{
    public int _id;
    public int _page;

    /// <summary>The cards of the page, in order.</summary>
    public List<EventRandomCardData> _datas = [];

    /// <summary>What is left of each reward.</summary>
    public List<int> _itemLimitCounts = [];
}
