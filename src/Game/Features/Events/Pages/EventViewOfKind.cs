namespace Brimoth;

/// <summary>The page of one kind of event, with that kind's event, first row and user record at hand.</summary>
public abstract class EventViewOfKind<TEvent, TRow, TUserData> : EventView
    where TEvent : EventList
    where TRow : EventList.EventListData
    where TUserData : EventUserData
{
    protected TEvent _eventList = null!;
    protected TRow _data = null!;
    protected TUserData _userData = null!;

    protected sealed override bool Bind(EventList item)
    {
        if (item is not TEvent { _userData: TUserData userData } typed || item.GetEventData() is not TRow row)
        {
            return false;
        }

        (_eventList, _data, _userData) = (typed, row, userData);
        return true;
    }

    protected override void UpdateRemainTimeLabel() => TimeLabels.ShowRemaining(_eventList._eventEndTime);
}
