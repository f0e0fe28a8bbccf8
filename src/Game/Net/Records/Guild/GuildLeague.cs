/*
 * Carries data only: the ids of a league and a season, each beside its predecessor's, with
 * calendar numbers and times; nothing here checks that they agree.
 */
namespace Brimoth;

/// <summary>The league of one day.</summary>
public sealed class GuildLeague
{
    public long _leagueIdx;
    public long _prevLeagueIdx;
    public DateTime _startTime;
    public DateTime _updateLeagueTime;
    public int _status;
    public int _year;
    public int _weekOfYear;
    public int _dayOfWeek;
    public int _dayIdx;
    public int _seasonSeq;
    public int _prevSeasonSeq;
    public DateTime _updateSeasonTime;
}
