namespace Brimoth;

/// <summary>A member of a guild of the league.</summary>
public sealed class GuildLeagueUserInfo
{
    public int _userId;
    public int _guildId;
    public string _userName = "";
    public int _userLevel;
    public DateTime _lastConnectTime;
    public int _charId;
    public double _battlePoint;
    public int _legendId;
}
