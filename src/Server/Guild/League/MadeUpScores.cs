namespace Brimoth.GameServer;

/// <summary>What made-up players score. Nothing of it is stored: the same player, day and area always give the same fight.</summary>
public static class MadeUpScores
{
    private const double MinPower = 500;
    private const double Spread = 0.3;
    private const int LastHour = 20;

    /// <summary>Fitted to a week of real fights. The league counts the root of each hit, the guild boss the hit itself.</summary>
    private static readonly (double Factor, double Exponent) League = (2, 0.69), Boss = (3.5, 1.32);

    public static double InLeague(double power) => League.Factor * Math.Pow(Math.Max(power, MinPower), League.Exponent);

    public static double AtBoss(double power) => Math.Round(Boss.Factor * Math.Pow(power, Boss.Exponent));

    /// <summary>A fight near the usual score, at some time of that day.</summary>
    public static GuildLeagueUserScore Fight(int guildId, int userId, DateOnly day, int areaId, double usual) => new()
    {
        _userId = userId,
        _guildId = guildId,
        _leagueIdx = day.DayNumber,
        _areaDesignId = areaId,
        _highScore = Math.Round(usual * double.Lerp(1 - Spread, 1 + Spread, Roll(userId, day, areaId))),
        _updateTime = day.ToDateTime(TimeOnly.MinValue).AddHours(LastHour * Roll(-userId, day, areaId)),
    };

    /// <summary>From 0 to below 1. A stable hash (SplitMix64): <see cref="HashCode"/> differs between runs.</summary>
    public static double Roll(int id, DateOnly day, int areaId)
    {
        var bits = (((ulong)(uint)id << 32) | ((ulong)(uint)day.DayNumber << 8) | (byte)areaId) * 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return ((bits ^ (bits >> 31)) >> 11) / (double)(1UL << 53);
    }
}
