namespace Brimoth.Harness;

/// <summary>What a player sees and owns.</summary>
public sealed partial class HeadlessGame
{
    private readonly HashSet<Node> _seenToasts = [];

    /// <summary>The texts of all toasts so far.</summary>
    public List<string> Toasts { get; } = [];

    /// <summary>The text of the topmost message box; null without one.</summary>
    public string? Box => MsgBox.Instance.Top?.Child("Msg")?.Get<UILabel>()?.Text;

    /// <summary>All labels and buttons that are shown, with their paths, a line each.</summary>
    public string Screen => Driver.Describe(App);

    public bool Shows(string path) => Driver.Find(path) is not null;

    /// <summary>The shown node whose path ends so.</summary>
    public Node Find(string path) => Driver.Find(path) ?? throw new DriverException($"{path} is not shown.", App);

    /// <summary>The text of the first label that is shown on that node or below it.</summary>
    public string Text(string path) => Find(path).AllBelow<UILabel>(activeOnly: true) is [var label, ..]
        ? label.Text
        : throw new DriverException($"{path} shows no text.", App);

    public bool IsOpen<T>() where T : PopupBase => PopupManager.IsOpen<T>();

    /// <summary>Waits until that popup is open.</summary>
    public T Popup<T>(float seconds = ReachSeconds) where T : PopupBase
    {
        Until(IsOpen<T>, $"{typeof(T).Name} is open", seconds);
        return PopupManager.Find<T>()!;
    }

    /// <summary>How many of an item the player owns. Fails unless game and server agree.</summary>
    public long Count(int itemId)
    {
        var (shown, stored) = (Global.Instance._inventory.GetCount(itemId), OnServer(call => call.Purse.Count(itemId)));
        return shown == stored ? shown : throw new DriverException($"The game has {shown} of item {itemId}, the server {stored}.", App);
    }

    /// <summary>Drops what is kept for tests to read, which hours of play would pile up.</summary>
    public void Forget()
    {
        _seenToasts.RemoveWhere(holder => !holder.Alive());
        Toasts.Clear();
        Log.Infos.Clear();
        Network.Forget();
    }

    private void NoteToasts()
    {
        foreach (var holder in InstanceMsg.Instance.Node.Children)
        {
            if (_seenToasts.Add(holder) && holder.GetBelow<UILabel>() is { } label)
            {
                Toasts.Add(label.Text);
            }
        }
    }
}
