/*
 * Lists the soul stone kinds of the table as cards and shows the details of one; a click goes
 * through UpdateInfo, which moves the selection and refills the header and the bonus lines.
 */
namespace Brimoth;

/// <summary>The catalogue of soul stone kinds and their bonuses.</summary>
public sealed class PopupCollection_SoulStoneInfo : PopupBase
{
    private SoulStoneCard? _selectCard;

    public void InitPopup()
    {
        var list = Node.Require<RowList>("List");
        list.FillCards(TableManager.Require<DesignSoulStone>()._data, (grid, kind) =>
        {
            var card = SoulStoneCard.AddDesignId(grid, kind.id);
            card.Node.Name = $"{kind.id}";
            card.SetOff(!SoulStoneManager.Instance.IsSoulStoneAcquired(kind.id));
            card.Node.OnClick("", () => UpdateInfo(card, kind));
            // The first card built finds no selection and takes it, so the header is filled
            // without a click.
            if (_selectCard is null)
            {
                UpdateInfo(card, kind);
            }
        });
    }

    private void UpdateInfo(SoulStoneCard card, DesignSoulStone.Data kind)
    {
        var item = TableManager.Require<DesignItem>().Require(kind.id);
        var header = Node.Require<DetailHeader>("Header");
        // The old card is released before the new one is marked; the other way round, clicking the
        // selected card again would leave it unmarked.
        _selectCard?.Select(false);
        _selectCard = card;
        card.Select(true);
        header.ShowCard(holder => SoulStoneCard.AddDesignId(holder, kind.id)).Node.OnClick("", () => { });
        header.Show(Texts.Get(item._name), item._grade, Texts.Get(item._description));
        Node.Require<BonusLines>("StatInfo").Show(kind._contentsFunctionData);
        Node.SetActive("CountUpLabel", kind.plusMaxSlot > 0);
    }
}
