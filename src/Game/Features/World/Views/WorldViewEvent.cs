/*
 * Lists event worlds of five kinds through the schedule base, then the labyrinths, which have no
 * schedule and so join as further rows. A press on a world passes the base's lock and opening
 * checks before ShowSelect picks the popup by kind. A press on a labyrinth goes straight to
 * SelectLabyrinth.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The event worlds that run now, and after them the labyrinths.</summary>
public sealed class WorldViewEvent() : WorldViewSchedule(
    WorldMapType.Event, WorldMapType.EventTower, WorldMapType.EventBoss, WorldMapType.Scarecrow, WorldMapType.Scarecrow_Custom)
{
    /// <summary>
    /// A world left out here gets no row but stays in the base's data, so InitSelect can still find
    /// it.
    /// </summary>
    protected override bool IsListed(StageManager.ScheduleData schedule) => StageManager.Instance.IsActive(schedule._designWorld._id);

    protected override void FillRow(Node row, StageManager.ScheduleData schedule) => ShowEnd(row, schedule._pivotTime);

    /// <summary>
    /// A missing table or list gives no rows.
    /// </summary>
    protected override IEnumerable<Action<Node>> FurtherRows() =>
        (TableManager.Get<DesignLabyrinth>()?.GetActiveList() ?? []).Select(RowOfLabyrinth);

    protected override void ShowSelect(StageManager.ScheduleData schedule)
    {
        switch (schedule._designWorld._worldMapType)
        {
            case WorldMapType.Event:
                PopupManager.Open<PopupWorldEventSelect>().InitPopup(schedule);
                break;
            case WorldMapType.EventTower:
                PopupManager.Open<PopupWorldEventTowerSelect>().InitPopup(schedule);
                break;
            // EventBoss and both Scarecrow kinds share this popup.
            default:
                PopupManager.Open<PopupWorldEventBossSelect>().InitPopup(schedule);
                break;
        }
    }

    private static void ShowEnd(Node row, DateTime end) => UpdateTimeLabel.Add(row.Require("TimeLabel"), end, UpdateTimeLabel.eType.Remain);

    private static Action<Node> RowOfLabyrinth(DesignLabyrinth.Data labyrinth) => row =>
    {
        var button = row.Require<UIButton>("Bg");
        WorldBanner.Show(row, labyrinth.id, labyrinth._sprite, labyrinth.name, () => SelectLabyrinth(labyrinth.id, button));
        // The base calls FillRow for worlds only, so a labyrinth's row sets its end time itself.
        ShowEnd(row, labyrinth._endDate);
    };

    /// <summary>Without a run of the player's, the answer to the request opens the labyrinth.</summary>
    private static void SelectLabyrinth(int id, UIButton button)
    {
        if (Global.Instance._eventLabyrinthManager.GetData(id) is null)
        {
            WebConnector.Add<WWWEventMoveLabyrinth>().Send(req => req._designIds = [id], button);
        }
        else
        {
            PopupManager.Open<PopupWorldEventLabyrinth>().InitPopup(id);
        }
    }
}
