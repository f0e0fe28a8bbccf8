namespace Brimoth;

/// <summary>The newest line of the chat, in one row of the main scene.</summary>
public sealed class ChatStrip : Component
{
    private const int OfflineText = 21720;
    private const int MaxNameLength = 10;
    private const int MaxWidth = 640;
    private const string Ellipsis = "...";
    private const float TurnSeconds = 20;

    private UILabel Label => field ??= Node.Require<UILabel>("Chatting_Text");

    public void ShowOffline() => Label.Text = Texts.Get(OfflineText);

    /// <summary>The strip stays also without a line: it is the way into the chat.</summary>
    public void Show(ChatData? line)
    {
        if (line is null || line.IsBBCode())
        {
            Label.Text = line?.GetMsg() ?? Texts.Get(OfflineText);
            return;
        }

        var name = line.GetConditionString(ChatData.ConditionValue.userName);
        var head = $"{UILabel.Escape(Shorten(name, MaxNameLength))} {ChatItem.FormatRank(line)} ";
        var message = line.GetMsg();
        Label.Text = head + UILabel.Escape(message);
        for (var length = message.Length - 1; length > 0 && Label.Width > MaxWidth; length--)
        {
            Label.Text = head + UILabel.Escape(Shorten(message, length));
        }
    }

    protected override void OnCreate() => InvokeRepeating(static () => ChatManager.Instance.TurnLineChat(), TurnSeconds, TurnSeconds);

    /// <summary>Never cuts through a surrogate pair.</summary>
    private static string Shorten(string text, int length) =>
        text.Length <= length ? text : text[..(char.IsLowSurrogate(text[length]) ? length - 1 : length)] + Ellipsis;
}
