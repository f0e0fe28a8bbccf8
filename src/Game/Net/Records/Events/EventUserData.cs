namespace Brimoth;

/// <summary>Base of what a player has done in an event.</summary>
public class EventUserData
{
    public int _eventIdx;
}
