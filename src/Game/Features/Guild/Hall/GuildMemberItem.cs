namespace Brimoth;

/// <summary>A member's row. It has a role button and an expel button when the player may manage that member.</summary>
public sealed class GuildMemberItem : GuildPlayerRow
{
    private const int ExpelQuestion = 46045;
    private const int ExpelLimitText = 46057;

    protected override string Kind => "Member";

    public static void ShowRoleBadge(Node node, GuildMemberRole role) => node.SetIcon("RoleBadge", $"role-{role}");

    /// <summary>The buttons keep the member and not the row, which may show another one by the time that a box is answered.</summary>
    public void Init(GuildMemberInfo member, PopupGuild hall)
    {
        var myRole = hall._guildData.GetMyRole();
        ShowPlayer(member.Name, member.Level, member.BattlePoint_DECIMAL, member.RecentlyLoggedInAt);
        ShowFace(member.DesignCharacterID, member.LegendID);
        Node.SetText("StageInfo", PlayerTexts.GetStageString(member.DesignStageId));
        Node.SetActive("Own", member.MemberID == hall._guildData._myMemberId);
        Node.SetActive("MasterIcon", member.Role == GuildMemberRole.Master);
        ShowRole(member.Role);

        var isManaged = Node.SetActive("MasterRoot", GuildRules.MayManage(myRole, member.Role));
        Node.SetActive("MemberGradeLabel", !isManaged);
        Node.OnClick("MasterRoot/MemberGradeSelectBtn", button =>
            hall.GradeSelect.Init(role => ChangeRole(member, role), myRole, member, button.Node));
        Node.OnClick("MasterRoot/KickBtn", () => AskToExpel(member, myRole));
    }

    private static void AskToExpel(GuildMemberInfo member, GuildMemberRole myRole)
    {
        if (GuildRules.MayExpelAnother(myRole, GuildFireCount.Today))
        {
            MsgBox.Confirm(
                Texts.Format(ExpelQuestion, member.Name),
                () => WebConnector.Add<WWWFireGuildMember>().Send(req => req.MemberID = member.MemberID));
        }
        else
        {
            InstanceMsg.AddMsg(ExpelLimitText);
        }
    }

    /// <summary>Its answer, also a refusal, redraws the member list.</summary>
    private static TCall AddRoleCall<TCall>() where TCall : WWWData, new()
    {
        var www = WebConnector.Add<TCall>();
        www._callBack = static _ => PopupManager.Find<PopupGuild>()?.InitGuildMemberList();
        return www;
    }

    private void ShowRole(GuildMemberRole role)
    {
        ShowRoleBadge(Node, role);
        Node.SetText("MemberGradeLabel", GuildTexts.GetRoleToString(role));
        Node.SetText("MasterRoot/MemberGradeSelectBtn", GuildTexts.GetRoleToString(role));
    }

    /// <summary>The new role is shown before the answer comes.</summary>
    private void ChangeRole(GuildMemberInfo member, GuildMemberRole role)
    {
        if (role == member.Role)
        {
            return;
        }

        var isSent = role == GuildMemberRole.Master
            ? AddRoleCall<WWWTransferGuildMaster>().Send(req => req.MemberID = member.MemberID)
            : AddRoleCall<WWWChangeGuildMemberRole>().Send(req => (req.MemberID, req.Role) = (member.MemberID, role));
        if (isSent)
        {
            ShowRole(role);
        }
    }
}
