namespace Brimoth.GameServer;

/// <summary>A call wants to change guilds while another does.</summary>
internal sealed class GuildsBusyException : Exception;
