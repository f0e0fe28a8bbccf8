using System.Globalization;
using Key = Brimoth.ChatData.ConditionValue;

namespace Brimoth;

/// <summary>One line on the chat screen: a bubble under its writer's name, or a note in the middle.</summary>
public static class ChatItem
{
    private const int RankText = 21711;
    private const int NarrowestText = 40;
    private const int BubblePadding = 20;

    private static readonly (int Worst, string Icon)[] RankingIcons =
        [(1, "1"), (2, "2"), (3, "3"), (5, "4_5"), (10, "6_10"), (30, "11_30"), (50, "31_50")];

    public static string RankColor(ChatData line) => line.GetSenderServer() == "2" ? "E24AB8" : "0FFF00";

    /// <summary>Fills a copy of "Prefab_ChatItem", and gives the part that shows the line.</summary>
    public static Node Fill(Node item, ChatData line)
    {
        var owner = line.GetOwnerType();
        var part = item.ShowOnly(owner switch
        {
            ChatData.eOwnerType.my => "My",
            ChatData.eOwnerType.otherUser => "Other",
            _ => "System",
        });
        if (owner == ChatData.eOwnerType.system)
        {
            part.SetText("Label", line.GetMsg());
            return part;
        }

        var rank = line.GetConditionString(Key.rank);
        var isRanked = int.TryParse(rank, CultureInfo.InvariantCulture, out var rankIndex);
        var name = part.SetText("UserChatBtn/UserID", line.GetConditionString(Key.userName));
        var ranking = part.SetText("UserChatBtn/Ranking", $"[{RankColor(line)}]{Texts.Format(RankText, rank)}[-]");
        ranking.Node.SetActive(isRanked);
        SetRankingIcon(part.Require("UserChatBtn/RankingIcon"), isRanked ? rankIndex : int.MaxValue);

        // The rank follows the name, away from the edge at which the line stands.
        var step = (name.Width + 12) * (owner == ChatData.eOwnerType.my ? -1 : 1);
        ranking.Node.Position = name.Node.Position with { X = name.Node.Position.X + step };

        var text = part.SetText("ChattingText", line.GetMsg());
        var bubble = part.Require<UISprite>("Bubble");
        (bubble.Width, bubble.Height) = (Math.Max(NarrowestText, (int)text.TextSize.X) + (2 * BubblePadding), text.Height + BubblePadding + 4);
        if (owner == ChatData.eOwnerType.my)
        {
            text.Node.Position = text.Node.Position with { X = bubble.Node.Position.X - bubble.Width + BubblePadding };
        }

        return part;
    }

    public static void SetRankingIcon(Node RankingIcon, int rankIndex)
    {
        var icon = Array.Find(RankingIcons, entry => rankIndex <= entry.Worst).Icon;
        RankingIcon.ShowOnly(icon ?? "None");
    }
}
