/*
 * Plain data about one guild member. A Role that was left unset reads as Master, since that is
 * value 0.
 */
namespace Brimoth;

/// <summary>A member of the player's guild.</summary>
public sealed class GuildMemberInfo
{
    public int MemberID;
    public string Name = "";
    public double BattlePoint_DECIMAL;
    public GuildMemberRole Role;
    public int Level;
    public DateTime RecentlyLoggedInAt;
    public int DesignCharacterID;
    public int LegendID;
    public int DesignStageId;
}
