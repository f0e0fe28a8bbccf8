/*
 * Shows an entry's name and icon on a tab and reports clicks to the callback given to Init. Init
 * must come before UpdateState, which reads the stored Entry to refresh the mark for news.
 */
namespace Brimoth;

/// <summary>One tab of the event hub. Its node is named by its entry: "Event1", "CardOpen2".</summary>
public sealed class EventTab : Component
{
    private static readonly string[] Looks = ["On", "Off"];

    /// <summary>
    /// The member names go into the node names that Init sets.
    /// </summary>
    public enum Type
    {
        Event = 0,
        Mission = 1,
        CardOpen = 3,
        FestivalBoard = 4,
    }

    public EventEntry Entry { get; private set; } = null!;

    public void Init(EventEntry entry, Action<EventTab> select)
    {
        Entry = entry;
        Node.Name = $"{entry.Type}{entry.Id}";
        // Both looks get the same text and icon, so switching between them needs no new data.
        foreach (var look in Looks)
        {
            Node.SetText($"{look}/Name", entry.NameText);
            Node.SetIcon($"{look}/Icon", entry.Icon);
        }

        Node.OnClick("", () => select(this));
    }

    public void UpdateState(bool isSelected)
    {
        Node.SetOn("", isSelected);
        Node.SetActive("New", Entry.IsNew);
    }
}
