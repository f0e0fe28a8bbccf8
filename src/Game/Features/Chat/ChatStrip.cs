namespace Brimoth;

/// <summary>The newest line of the chat, in one row of the main scene.</summary>
public sealed class ChatStrip : Component
{
    private const int OfflineText = 21720;
    private const int RankText = 21711;
    private const int LongestName = 10;
    private const int MostWidth = 640;
    private const string Ellipsis = "...";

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

        var (name, rank) = (line.GetConditionString(ChatData.ConditionValue.userName), line.GetConditionString(ChatData.ConditionValue.rank));
        var head = $"{UILabel.Escape(name.Length > LongestName ? name[..LongestName] + Ellipsis : name)} "
            + $"[{ChatItem.RankColor(line)}]{(rank == "-" ? rank : Texts.Format(RankText, rank))}[-] ";
        var message = line.GetMsg();
        Label.Text = head + UILabel.Escape(message);
        for (var length = message.Length - 1; length > 0 && Label.Width > MostWidth; length--)
        {
            Label.Text = head + UILabel.Escape(message[..(char.IsLowSurrogate(message[length]) ? length - 1 : length)]) + Ellipsis;
        }
    }
}
