namespace Brimoth;

/// <summary>What the cards to pick from may show: rewards that run out, and those that come again and again.</summary>
public sealed class PopupEvent_CardSelectRewardList : EventRewardList
{
    public void InitPopup(DesignCardEvent.Data designCardEvent)
    {
        var left = Global.Instance._eventCardOpenManager.GetData(designCardEvent.id)?._itemLimitCounts ?? designCardEvent.itemLimitCount;
        var lines = designCardEvent.itemType.Select((itemId, i) => new Line(
            new(itemId, designCardEvent.itemValue[i]), designCardEvent.itemLimitCount[i] > 0 ? left[i] : null, IsMain: i == 0, NoCount: ""))
            .ToLookup(line => line.Left is not null);
        ShowLines("List", lines[true]);
        ShowLines("RepeatList", lines[false]);
    }
}
