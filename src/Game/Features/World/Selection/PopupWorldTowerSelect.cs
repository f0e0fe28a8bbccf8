/*
 * Adds a column of floors to the ticket popup: picking a floor calls FocusStage, and
 * UpdateSelectInfo marks the selected floor in the column.
 */
namespace Brimoth;

/// <summary>The floors of a tower.</summary>
public class PopupWorldTowerSelect() : PopupTicketSelectBase("worldTower_")
{
    private FloorColumn Floors => Node.Require<FloorColumn>("Tower");

    public override void InitPopup(int worldId)
    {
        base.InitPopup(worldId);
        Floors.Init(worldId, FocusStage);
    }

    protected override void UpdateSelectInfo()
    {
        base.UpdateSelectInfo();
        Floors.ShowSelected(_selectStage);
    }
}
