namespace Brimoth;

/// <summary>What lies under the cards of each page of a card event.</summary>
public sealed class PopupEvent_CardOpenRewardList : EventRewardList
{
    private const int RepeatPageText = 58202;

    private DesignCardEvent.Data _current = null!;

    /// <param name="designCardEvent">The row of the page at which the player is.</param>
    public void InitPopup(DesignCardEvent.Data designCardEvent)
    {
        _current = designCardEvent;
        UpdatePage(designCardEvent.page);
    }

    private void UpdatePage(int page)
    {
        var table = TableManager.Require<DesignCardEvent>();
        var maxPage = table.GetMaxPage(_current.id);
        var row = table.GetData(_current.id, page)!;
        var caption = page == maxPage ? Texts.Get(RepeatPageText) : $"{page} / {maxPage - 1}";
        Node.Require<Pager>("PageSelect").Show(page, maxPage, UpdatePage, caption);
        Node.SetActive("Complete", page < _current.page);
        ShowLines("List", row.itemType.Select((itemId, i) => new Line(new(itemId, row.itemValue[i]), CountLeft(row, i), IsMain: i == 0)));
    }

    /// <summary>Null on a page that the player has left behind.</summary>
    private int? CountLeft(DesignCardEvent.Data row, int index)
    {
        if (row.page < _current.page)
        {
            return null;
        }

        var turned = row.page == _current.page ? Global.Instance._eventCardOpenManager.GetLimitCount(row.id, index) : 0;
        return row.itemLimitCount[index] - turned;
    }
}
