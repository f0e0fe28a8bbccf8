namespace Brimoth;

/// <summary>Ranks within a guild; the smallest number is the highest rank.</summary>
public enum GuildMemberRole
{
    Master = 0,
    Deputy = 1,
    Elite = 2,
    Superior = 3,
    Normal = 4,
}
