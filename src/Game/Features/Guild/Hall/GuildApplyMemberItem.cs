/*
 * Shows one applicant and sends the player's answer; the row does not change the list itself,
 * which loses the applicant when the hall calls CompGuildApply.Remove.
 */
namespace Brimoth;

/// <summary>An applicant's row, with the accept and decline buttons.</summary>
public sealed class GuildApplyMemberItem : GuildPlayerRow
{
    protected override string Kind => "Apply";

    public void Init(GuildMemberApplicantInfo applicant, GuildData guild)
    {
        ShowPlayer(applicant.UserName, applicant.Level, applicant.BattlePoint_DECIMAL, applicant.RecentlyLoggedInAt);
        ShowFace(applicant.DesignCharacterID, applicant.LegendID);
        Node.OnClick("NoBtn", button => Confirm(applicant, isAccepted: false, button));
        Node.OnClick("YesBtn", button =>
        {
            // Asked at the click and not in Init, since members may have joined after the row was
            // drawn. Only accepting needs a free place; declining works in a full guild too.
            if (guild.IsFull)
            {
                InstanceMsg.AddMsg(GuildTexts.Full);
            }
            else
            {
                Confirm(applicant, isAccepted: true, button);
            }
        });
    }

    /// <summary>One answer at a time, so that nobody is both accepted and declined.</summary>
    private static void Confirm(GuildMemberApplicantInfo applicant, bool isAccepted, UIButton button)
    {
        // The check goes by the kind of request and not by applicant, so a click in another row is
        // dropped as well while an answer is pending.
        if (!WebConnector.IsReq<WWWAcceptOrRefuseGuildMemberApplicant>())
        {
            WebConnector.Add<WWWAcceptOrRefuseGuildMemberApplicant>()
                .Send(req => (req.ApplicantID, req.IsAccepted) = (applicant.ApplicantID, isAccepted), button);
        }
    }
}
