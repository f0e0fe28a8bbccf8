namespace Brimoth;

/// <summary>The tower of an event, with the time that is left.</summary>
public sealed class PopupWorldEventTowerSelect : PopupWorldTowerSelect
{
    public void InitPopup(StageManager.ScheduleData data)
    {
        InitPopup(data._designWorld._id);
        ShowEnd(data);
    }
}
