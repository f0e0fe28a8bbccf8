/*
 * Fills one row of the guild list and hands its two presses to the caller: the background selects
 * the guild, the button joins or applies. PopupGuildList runs Init again for its rows at a new
 * selection, so the highlight is set both on and off.
 */
namespace Brimoth;

/// <summary>A guild in the list of those that the player may join.</summary>
public sealed class GuildListItem : Component
{
    private const int JoinText = 826005;
    private const int ApplyText = 826006;
    private const int FullText = 826007;

    /// <param name="join">Not called for a full guild.</param>
    public void Init(JoinableGuildInfo guild, bool isSelected, Action select, Action<UIButton> join)
    {
        Node.SetActive("Select", isSelected);
        Node.SetIcon("GuildIcon", guild.MarkSpriteName);
        Node.SetText("MemberNameLabel", guild.Name);
        Node.SetText("CountLabel", GuildTexts.GetCount(guild.MemberCount));
        Node.SetText("BattleStatLabel", PlayerTexts.GetBattleStatString(guild.TotalMemberBattlePoint_DECIMAL));
        Node.SetText("JoinWayLabel", GuildTexts.GetJoinWay(guild.JoinWay));
        Node.OnClick("BG", select);

        // A guild at exactly MAX_MEMBER_COUNT is full; its caption then ignores the join way.
        var hasRoom = guild.MemberCount < GuildData.MAX_MEMBER_COUNT;
        var button = Node.Require<PriceButton>("JoinBtn");
        var actionText = guild.JoinWay == GuildJoinWay.NotApproval ? JoinText : ApplyText;
        button.Caption = Texts.Get(hasRoom ? actionText : FullText);
        button.ShowPlain(isReady: hasRoom);
        button.OnPay(join);
    }
}
