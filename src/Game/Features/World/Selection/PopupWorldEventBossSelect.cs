namespace Brimoth;

/// <summary>The boss or scarecrow of an event, with the time that is left.</summary>
public sealed class PopupWorldEventBossSelect : PopupWorldBossSelect
{
    public void InitPopup(StageManager.ScheduleData data)
    {
        InitPopup(data._designWorld._id);
        ShowEnd(data);
    }
}
