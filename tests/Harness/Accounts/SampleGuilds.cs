namespace Brimoth.Harness;

/// <summary>Puts a sample account into a guild.</summary>
public static class SampleGuilds
{
    public const string OwnName = "Second Soup";

    /// <summary>One of the made-up guilds, or one that another account has founded.</summary>
    public static void JoinGuild(this Call call, string name = "Harbourwatch", GuildMemberRole role = GuildMemberRole.Normal)
    {
        call.Guilds.Lock();
        call.Guilds.AddMember(call.Guilds.Find(name)!._guildId, call.User._id, role);
    }

    /// <summary>The player leads a guild that takes members by approval; made-up players fill the other roles.</summary>
    public static void FoundGuild(this Call call, params ReadOnlySpan<GuildMemberRole> others)
    {
        var guilds = call.Guilds;
        guilds.Lock();
        var id = guilds.NextId;
        guilds.Put(new() { _guildId = id, _name = OwnName, _mark = "009" });
        guilds.AddMember(id, call.User._id, GuildMemberRole.Master);
        foreach (var role in others)
        {
            guilds.AddMember(id, call.Definitions.Guilds.Applicants.FindLast(player => guilds.OfMember(player) is null), role);
        }
    }

    /// <summary>Changes a guild as no call could.</summary>
    public static void ChangeGuild(this Call call, string name, Func<GuildState, GuildState> change)
    {
        call.Guilds.Lock();
        call.Guilds.Put(change(call.Guilds.Find(name)!));
    }
}
