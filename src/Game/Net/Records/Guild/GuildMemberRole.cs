namespace Brimoth;

/// <summary>The smaller, the higher.</summary>
public enum GuildMemberRole
{
    Master = 0,
    Deputy = 1,
    Elite = 2,
    Superior = 3,
    Normal = 4,
}
