/*
 * Keeps its own copy of the applicants, so that an answered one can be taken out without fetching
 * the list again, and redraws the rows and the count after each change.
 */
namespace Brimoth;

/// <summary>The list of applicants, whom a master or deputy accepts or declines.</summary>
public sealed class CompGuildApply : GuildSheet
{
    private List<GuildMemberApplicantInfo> _applicants = [];
    private GuildData _guildData = new();

    public void Init(List<GuildMemberApplicantInfo> applicants, GuildData guildData)
    {
        (_applicants, _guildData) = ([.. applicants], guildData);
        Show();
        Refresh();
    }

    /// <summary>Null when the applicant is not in the list.</summary>
    public GuildMemberApplicantInfo? Remove(int applicantId)
    {
        var applicant = _applicants.Find(other => other.ApplicantID == applicantId);
        if (applicant is not null)
        {
            _applicants.Remove(applicant);
            Refresh();
        }

        return applicant;
    }

    private void Refresh()
    {
        // The GuildData is the hall's own object, so this flag is what CheckNewApplicant reads for
        // its mark. Removing the last applicant turns it off.
        _guildData._hasApplicant = _applicants.Count > 0;
        Node.SetText("Picture/Pill/CountLabel", GuildTexts.GetCount(_applicants.Count));
        Node.Require<RowList>("Applicants")
            .Recycle(_applicants, (row, applicant) => row.Require<GuildApplyMemberItem>().Init(applicant, _guildData));
    }
}
