namespace Brimoth;

/// <summary>Explains the event buffs that are bound to a day of the week.</summary>
public sealed class PopupHottime_Schedule : PopupBase;
