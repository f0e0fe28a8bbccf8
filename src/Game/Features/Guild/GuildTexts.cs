namespace Brimoth;

/// <summary>Words that several guild screens use.</summary>
public static class GuildTexts
{
    public const int OpensAtLevel = 46028;
    public const int EnterName = 46030;
    public const int NameLength = 46033;
    public const int MembersRemain = 46041;
    public const int LeagueRank = 51202;
    public const int Full = 826002;

    private const int FreeText = 51203;
    private const int ApprovalText = 51204;
    private const int MasterText = 51405;

    public static string GetJoinWay(GuildJoinWay joinWay) => Texts.Get(joinWay == GuildJoinWay.NotApproval ? FreeText : ApprovalText);

    /// <summary>The role texts are numbered downwards from the master's.</summary>
    public static string GetRoleToString(GuildMemberRole role) => Enum.IsDefined(role) ? Texts.Get(MasterText - (int)role) : "";

    /// <summary>A few words stand in the middle of the paper; many begin at its top and scroll.</summary>
    public static void ShowOnPaper(Node info, string label, string words)
    {
        var view = info.Require<UIScrollView>("Paper/Words");
        view.Node.SetText(label, words);
        view.ContentPivot = view.CanMove ? Pivot.Top : Pivot.Center;
        view.ResetPosition();
    }

    public static string GetCount(int count) => $"{count} / {GuildData.MAX_MEMBER_COUNT}";
}
