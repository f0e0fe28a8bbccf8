namespace Brimoth;

/// <summary>What the cards to pick from may show: rewards that run out, and those that come again and again.</summary>
public sealed class PopupEvent_CardSelectRewardList : EventRewardList
{
    public void InitPopup(DesignCardEvent.Data designCardEvent)
    {
        var left = Global.Instance._eventCardOpenManager.GetData(designCardEvent.id)?._itemLimitCounts ?? designCardEvent.itemLimitCount;
        var lines = designCardEvent.itemType.Select(MakeLine).ToList();
        ShowLines("List", lines.Where(line => line.Left is not null));
        ShowLines("RepeatList", lines.Where(line => line.Left is null));

        Line MakeLine(int itemId, int index) => new(
            new(itemId, designCardEvent.itemValue[index]),
            Left: designCardEvent.itemLimitCount[index] > 0 ? left[index] : null,
            IsMain: index == 0,
            NoCount: "");
    }
}
