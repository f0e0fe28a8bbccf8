/*
 * Draws the member list and keeps it in step with the guild's data. Each change follows the same
 * path: a public method receives the result of a request, alters _guildData, and then redraws from
 * it. Changes that touch the guild's power or its master go through ShowChangedMembers, which
 * renews the banner too; a mere change of role redraws the list alone. The applicants live in
 * CompGuildApply, which shares _guildData with the hall and sets the flag for the new-applicant
 * mark.
 */
namespace Brimoth;

/// <summary>The list of members, and the answers that change it.</summary>
public sealed partial class PopupGuild
{
    private const int NewMasterText = 46038;
    private const int ExpelledText = 46039;
    private const int JoinedText = 46043;
    private const int InOtherGuildText = 46044;

    private const int ButtonGridX = -260;
    private const int CheckInX = 184;
    private const int CloseUp = 92;

    public CompGuildGradeSelect GradeSelect => Node.Require<CompGuildGradeSelect>("MemberGradeSelectList");

    private CompGuildApply Applicants => Node.Require<CompGuildApply>("ApplyListRoot");

    public void InitGuildMemberList()
    {
        // An empty list returns before anything is touched, so rows, count and buttons keep their
        // last state.
        if (_guildData._guildMemberInfos.Count == 0)
        {
            return;
        }

        var section = Node.Require("RightInfo");
        // The sorting makes a new list, most recent login first; the order in _guildData stays as
        // it was.
        section.Require<RowList>("Members").Recycle(
            [.. _guildData._guildMemberInfos.OrderByDescending(static member => member.RecentlyLoggedInAt)],
            (Node row, GuildMemberInfo member) => row.Require<GuildMemberItem>().Init(member, this));
        section.SetText("CountLabel", GuildTexts.GetCount(_guildData._guildMemberInfos.Count));
        section.SetActive("Lonely", _guildData._guildMemberInfos.Count == 1);

        var buttons = section.Require<UIGrid>("ButtonGrid");
        // One of these two buttons shows at a time: a master can disband the guild but has no
        // button to leave it until the role is handed over.
        buttons.Node.SetActive("DeleteBtn", MyRole == GuildMemberRole.Master);
        buttons.Node.SetActive("ExitBtn", MyRole != GuildMemberRole.Master);
        buttons.Node.SetActive("ApplyListBtn", MyRole <= GuildMemberRole.Deputy);
        buttons.Reposition();
        PlaceButtons();
        CheckNewApplicant();
    }

    /// <summary>A plain member has one button less, and those that are left close up in the middle.</summary>
    private void PlaceButtons()
    {
        // For a plain member the grid moves from -260 to -168 and the check-in button from 184 to
        // 92. The positions are set from constants and not added to the present ones, so repeated
        // redraws do not drift.
        var shift = MyRole > GuildMemberRole.Deputy ? CloseUp : 0;
        Place("ButtonGrid", ButtonGridX + shift);
        Place("CheckInBtnOn", CheckInX - shift);
        Place("CheckInBtnOff", CheckInX - shift);

        void Place(string name, int x)
        {
            var node = Node.Require($"RightInfo/{name}");
            node.Position = node.Position with { X = x };
        }
    }

    // ---- Applicants

    public void CallbackApplyList(GetMyGuildMemberApplicantsAck ack)
    {
        // Init must come first, because it sets _hasApplicant, which the mark then shows.
        Applicants.Init(ack.Applicants, _guildData);
        CheckNewApplicant();
    }

    /// <summary>The applicant has found another guild meanwhile.</summary>
    public void ApplyError(int applicantId)
    {
        RemoveApplicant(applicantId);
        MsgBox.Notice(InOtherGuildText);
    }

    public void CallbackApplyConfirm(AcceptOrRefuseGuildMemberApplicantReq req, AcceptOrRefuseGuildMemberApplicantAck ack)
    {
        // The removal runs before the decision is looked at, so a declined applicant leaves the
        // list too. An applicant who is not in the list gives null, and then no member is added.
        if (RemoveApplicant(req.ApplicantID) is not { } applicant || !req.IsAccepted)
        {
            return;
        }

        _guildData._guildMemberInfos.Add(ConvertApplyToMemberInfo(applicant, ack));
        MsgBox.Notice(JoinedText, applicant.UserName);
        ShowChangedMembers();
    }

    // ---- Members

    public void CallbackFireMember(int memberId)
    {
        FireMember(memberId);
        ShowChangedMembers();
        InstanceMsg.AddMsg(ExpelledText);
    }

    public void ChangeRole(int memberId, GuildMemberRole role)
    {
        // An unknown id changes nothing. The list is redrawn either way, so the row shows the
        // stored role again in place of the one that GuildMemberItem showed ahead of the answer.
        _guildData.FIndMember(memberId)?.Role = role;
        InitGuildMemberList();
    }

    public void ChangeMaster(int memberId, GuildMemberRole newMyRole)
    {
        // An unknown id ends here, before the player's own role is lowered.
        if (_guildData.FIndMember(memberId) is not { } master)
        {
            return;
        }

        (master.Role, _guildData._masterName) = (GuildMemberRole.Master, master.Name);
        // Must precede the redraw, because the settings, disband and leave buttons depend on
        // MyRole.
        _guildData.GetMyInfo()?.Role = newMyRole;
        InstanceMsg.AddMsg(NewMasterText);
        ShowChangedMembers();
    }

    /// <summary>The answer is newer than the application, but lacks the name.</summary>
    private static GuildMemberInfo ConvertApplyToMemberInfo(
        GuildMemberApplicantInfo applicant, AcceptOrRefuseGuildMemberApplicantAck ack) => new()
        {
            MemberID = ack.MemberID,
            Name = applicant.UserName,
            Role = GuildMemberRole.Normal,
            BattlePoint_DECIMAL = ack.BattlePoint_DECIMAL,
            RecentlyLoggedInAt = ack.RecentlyLoggedInAt,
            DesignCharacterID = ack.DesignCharacterID,
            Level = ack.Level,
            LegendID = ack.LegendID,
            DesignStageId = ack.DesignStageId,
        };

    private void FireMember(int memberId)
    {
        // A member who is already gone is neither announced in the chat nor removed again.
        if (_guildData.FIndMember(memberId) is { } member)
        {
            ChatManager.Instance.SendKickGuildUser(member.Name);
            _guildData._guildMemberInfos.Remove(member);
        }
    }

    private void ShowChangedMembers()
    {
        // The power is summed anew from the members, so additions and removals need no bookkeeping
        // of their own. It must be set before InitGuildInfo, which prints it.
        _guildData.SetBattlePoint(_guildData._guildMemberInfos.Sum(static member => member.BattlePoint_DECIMAL));
        InitGuildInfo();
        InitGuildMemberList();
    }

    private GuildMemberApplicantInfo? RemoveApplicant(int applicantId)
    {
        // Remove updates _hasApplicant while it redraws, so the mark is refreshed after it.
        var applicant = Applicants.Remove(applicantId);
        CheckNewApplicant();
        return applicant;
    }

    private void CheckNewApplicant() => Node.SetActive("RightInfo/ButtonGrid/ApplyListBtn/New", _guildData._hasApplicant);
}
