/*
 * Shows one ego piece in a detail panel, with a line for each expansion of its level cap.
 * InitPopup must run first, since it stores the shelf and the row that the other methods read. The
 * Ack methods play an effect on this popup's own panel and then bring the shelf's cards up to
 * date; AckExpandLevel also redraws the lines, because a new expansion changes which of them are
 * reached.
 */
namespace Brimoth;

/// <summary>The detail of an ego piece, with the bonus that each expansion of its level cap adds.</summary>
public sealed class PopupEquipment_EgoDetailInfo : PopupBase
{
    private const int ExpansionText = 20792;

    private EquipmentShelf _shelf = null!;
    private DesignEquipment.Data _row = null!;
    private EquipmentDetailPanel _detailInfo = null!;

    public void InitPopup(EquipmentShelf shelf, DesignEquipment.Data row)
    {
        (_shelf, _row) = (shelf, row);
        _detailInfo = Node.Require<EquipmentDetailPanel>("EgoDetailInfo");
        _detailInfo.Init(shelf);
        _detailInfo.Show(row);
        UpdateEquipmentExpandBonus();
    }

    public override void UpdateItem()
    {
        _detailInfo.Refresh();
        UpdateEquipmentExpandBonus();
    }

    public void AckEquipment()
    {
        _detailInfo.PlayEquipEffect();
        _shelf.UpdateCardList();
    }

    public void AckExpandLevel()
    {
        _detailInfo.PlayExpandEffect();
        _shelf.UpdateCardList();
        UpdateItem();
    }

    private void UpdateEquipmentExpandBonus()
    {
        var expansions = TableManager.Require<DesignEquipmentExpandLevel>().GetExpandLevelList(_row._expandLevelType) ?? [];
        Node.Require<GradeStatList>("EquipGradeStat").Show([.. expansions.Values.Select(LineOf)]);
    }

    /// <summary>A locked expansion shows its bonus at the level at which it will be bought.</summary>
    private GradeStatList.Line LineOf(DesignEquipmentExpandLevel.Data expansion)
    {
        var manager = EquipmentManager.Instance;
        // A piece that never grew has no record, and comparing null with >= gives false, so its
        // lines are all locked.
        var isReached = manager.GetEquipment(_row._itemId)?._levelExtend >= expansion._expandLevel;
        // With a first cap of 100 and expansions to 120 and 140, the locked second line shows its
        // bonus at 120. Where Before() gives null, the row's own 100 is used.
        var level = isReached ? manager.GetEquipmentLevel(_row._itemId) : expansion.Before()?._maxLevel ?? _row._maxLevel;
        var bonus = TableManager.Require<DesignEquipmentExpandBonus>().Require(expansion._bonusId);
        return new(Texts.Format(ExpansionText, expansion._expandLevel), bonus.GetContentsFunction(level), isReached);
    }
}
