/*
 * Turns a chat line into what the screen shows. Fill asks the line for its owner, shows the
 * matching part of the item and hides the others; a system line then needs only its text, while a
 * player's line also gets a face, a header with name and rank, and a bubble sized to the message.
 * Nothing is kept between calls, so an item's look depends on the line and the layout of the node
 * passed in.
 */
using System.Globalization;
using Key = Brimoth.ChatData.ConditionValue;

namespace Brimoth;

/// <summary>One line on the chat screen: a bubble under its writer's name, or a note in the middle.</summary>
public static class ChatItem
{
    /// <summary>The first hero, for a line that names none.</summary>
    private const int DefaultLook = 1;

    private const int RankText = 21711;
    private const int RankGap = 12;
    private const int MinTextWidth = 40;
    private const int PaddingX = 20;
    private const int PaddingY = 12;
    private const string RankColor = "0FFF00";
    private const string SecondServerRankColor = "E24AB8";

    /// <summary>
    /// Must stay in ascending order, since the search takes the first entry whose Worst is not
    /// below the rank: 4 gives "4_5", and 51 matches none, which leaves a null icon and so "None".
    /// </summary>
    private static readonly (int Worst, string Icon)[] RankingIcons =
        [(1, "1"), (2, "2"), (3, "3"), (5, "4_5"), (10, "6_10"), (30, "11_30"), (50, "31_50")];

    /// <summary>The sender's rank as markup, coloured by the sender's server.</summary>
    public static string FormatRank(ChatData line)
    {
        var rank = line.GetConditionString(Key.rank);
        var color = line.GetSenderServer() == "2" ? SecondServerRankColor : RankColor;
        return $"[{color}]{(rank == ChatData.NoRank ? rank : Texts.Format(RankText, rank))}[-]";
    }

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

        var isOwn = owner == ChatData.eOwnerType.my;
        ShowFace(part.Require<UISprite>("UserChatBtn/Face/Image"), line);
        ShowSender(part.Require("UserChatBtn"), line, isOwn);
        ShowBubble(part, line.GetMsg(), isOwn);
        return part;
    }

    private static void ShowFace(UISprite image, ChatData line)
    {
        var heroes = TableManager.Require<DesignCharacter>();
        // A look that is missing, no number or not in the table ends as null and falls back to
        // DefaultLook.
        var look = int.TryParse(line.GetConditionString(Key.lookId), CultureInfo.InvariantCulture, out var id) ? heroes.GetData(id) : null;
        ResManager.SetAtlas(image, (look ?? heroes.Require(DefaultLook)).GetDesignActor()!._miniSprite);
    }

    private static void ShowSender(Node header, ChatData line, bool isOwn)
    {
        // An unranked line reads as "-", which fails to parse; that hides the rank label, and
        // int.MaxValue below lies past the last icon.
        var isRanked = int.TryParse(line.GetConditionString(Key.rank), CultureInfo.InvariantCulture, out var rank);
        var name = header.SetText("UserID", line.GetConditionString(Key.userName));
        var ranking = header.SetText("Ranking", FormatRank(line));
        ranking.Node.SetActive(isRanked);
        SetRankingIcon(header.Require("RankingIcon"), isRanked ? rank : int.MaxValue);

        // The rank follows the name, away from the edge at which the line stands.
        var offset = name.Width + RankGap;
        ranking.Node.Position = name.Node.Position with { X = name.Node.Position.X + (isOwn ? -offset : offset) };
    }

    private static void ShowBubble(Node part, string message, bool isOwn)
    {
        var text = part.SetText("ChattingText", message);
        var bubble = part.Require<UISprite>("Bubble");
        // Measured after the text is set. A text 100 wide gives a bubble of 140; one 25 wide is
        // raised to 40 and gives 80.
        bubble.Width = Math.Max(MinTextWidth, (int)text.TextSize.X) + (2 * PaddingX);
        bubble.Height = text.Height + (2 * PaddingY);
        if (isOwn)
        {
            // An own bubble grows to the left from its X, so the text must move with its width:
            // with X at 0 and a width of 140, the text starts at -120.
            text.Node.Position = text.Node.Position with { X = bubble.Node.Position.X - bubble.Width + PaddingX };
        }
    }

    private static void SetRankingIcon(Node rankingIcon, int rankIndex)
    {
        var icon = Array.Find(RankingIcons, entry => rankIndex <= entry.Worst).Icon;
        rankingIcon.ShowOnly(icon ?? "None");
    }
}
