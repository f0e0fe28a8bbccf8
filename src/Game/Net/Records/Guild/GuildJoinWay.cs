namespace Brimoth;

public enum GuildJoinWay
{
    /// <summary>A master or deputy decides.</summary>
    Approval = 0,
    NotApproval = 1,
}
