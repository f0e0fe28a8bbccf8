/*
 * Plain data about one applicant; it holds neither the guild asked for nor an answer to the
 * request.
 */
namespace Brimoth;

/// <summary>Somebody who asks to join.</summary>
public sealed class GuildMemberApplicantInfo
{
    public int ApplicantID;
    public string UserName = "";
    public int Level;
    public DateTime RecentlyLoggedInAt;
    public int DesignCharacterID;
    public double BattlePoint_DECIMAL;
    public int LegendID;
    public int DesignStageId;
}
