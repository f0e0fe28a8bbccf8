/*
 * Reads simulated members by id; a row names no guild, so nothing here ties a member to one.
 */
namespace Brimoth;

/// <summary>The members of the server's simulated guilds.</summary>
public sealed class DesignGuildBattleFakeMember()
    : KeyTable<int, DesignGuildBattleFakeMember.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly int actor = r.Int("actor");
    }
}
