namespace Brimoth.GameServer;

/// <summary>The chat's configuration: seed lines and bans.</summary>
public sealed class ChatLists
{
    /// <summary>What the channels hold when the server starts, oldest first.</summary>
    public List<Line> Lines { get; set; } = [];

    public List<Ban> Bans { get; set; } = [];

    public BlockInfo? BanOf(int userId, DateTime now) => Bans.Find(ban => ban.UserId == userId && now < ban.Until) is { } running
        ? new() { _type = BlockInfo.eType.USER_BLOCK, _reason = running.Reason, _dueDate = running.Until }
        : null;

    /// <param name="Player">The name of a made-up player.</param>
    public sealed record Line(int Channel, string Player, string Text, int Rank = 0);

    public sealed record Ban(int UserId, string Reason, DateTime Until);
}
