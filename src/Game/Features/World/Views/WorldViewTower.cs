namespace Brimoth;

/// <summary>The towers side by side, each with the time until it closes or opens.</summary>
public sealed class WorldViewTower() : WorldViewSchedule(DesignWorld.Data.WorldMapType.Tower)
{
    protected override bool IsNew(StageManager.ScheduleData schedule) =>
        schedule._designWorld._needItemType > 0 && WorldEntry.CanEnter(schedule);

    protected override void FillRow(Node row, StageManager.ScheduleData schedule)
    {
        row.SetActive("OpenLabel", schedule._isActive);
        row.SetActive("CloseLabel", !schedule._isActive);
        var kind = schedule._isActive ? UpdateTimeLabel.eType.Remain : UpdateTimeLabel.eType.Opening;
        row.SetText("TimeLabel", UpdateTimeLabel.GetString(kind, schedule._sp));
    }

    protected override void ShowLock(Node row, string? reason)
    {
        base.ShowLock(row, reason);

        // A lock has a shade of its own.
        row.SetActive("CloseLabel/Shade", reason is null);
    }

    protected override void ShowSelect(StageManager.ScheduleData schedule) =>
        PopupManager.Open<PopupWorldTowerSelect>().InitPopup(schedule._designWorld._id);
}
