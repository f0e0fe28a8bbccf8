namespace Brimoth;

/// <summary>The guild league as the game knows it: today's match, the scores of both sides, and the rewards that wait.</summary>
public sealed partial class GuildBattleManager : Manager<GuildBattleManager>
{
    /// <summary>The sum of an area in which nobody has fought, and the result of one that is undecided.</summary>
    public const int None = -1;

    /// <summary>Results of an area. A tie is lost.</summary>
    public const int Lost = 0, Won = 1;

    public int _guildId;
    public int _userId;

    /// <summary>Absent until the league has been fetched.</summary>
    public GuildLeague? _leagueInfo;
    public GuildPreLeague? _preLeagueInfo;
    public readonly GuildRegularLeagueData _regularLeagueInfo = new();
    public GuildLeagueRatingScore? _ratingScore;
    public readonly GuildRegularLeagueRankingData _leagueRankingData = new();

    public bool _IsRewardBattleReward;
    public bool _IsRewardAreaWinlose;
    public bool _IsRewardGroupRanking;
    public bool _IsRewardRanking;

    /// <summary>The stage just fought: its area opens again with the field. 0 for none.</summary>
    public int _returnStageId;

    /// <summary>The results whose reward waits, by area.</summary>
    private readonly Dictionary<int, GuildLeagueAreaWinlose> _areaWinloses = [];

    /// <summary>By guild, area and user.</summary>
    private readonly Dictionary<int, Dictionary<int, Dictionary<int, GuildLeagueUserScore>>> _userScores = [];
    private readonly Dictionary<int, double> _myAreaScore = [];

    /// <summary>The areas as the guild's tier, or the pre-season, has them.</summary>
    public List<DesignGuildBattleArea.Data> Areas => LeagueRules.GetAreas(GetMyGuildMatchRating());

    /// <summary>Today's made-up opponent; null in the regular season.</summary>
    public DesignGuildBattlePreSeasonList.Data? PreSeasonRival => IsPreSeason() && _leagueInfo is not null
        ? TableManager.Require<DesignGuildBattlePreSeasonList>().GetData(_leagueInfo._dayIdx)
        : null;

    /// <summary>For the red dot of the league's button: it is open, and a reward or a pass waits.</summary>
    public bool IsLeagueNew =>
        CheckRequestGuildLeague() && (_IsRewardAreaWinlose || _IsRewardBattleReward || _IsRewardGroupRanking || IsRemainAp());

    /// <summary>For the red dot of the ranking's button.</summary>
    public bool IsRankingNew => CheckRequestGuildLeague() && _IsRewardRanking;

    public static bool IsRemainAp() => TableManager.Require<DesignGuildBattleArea>()._apItemTypeList
        .Concat(TableManager.Require<DesignGuildBattleAreaPreSeason>()._apItemTypeList)
        .Any(static itemId => Global.Instance._inventory.GetCount(itemId) > 0);

    public void Clear()
    {
        _returnStageId = 0;
        DisconnectGuild();
    }

    /// <summary>The scores stay until the next league answer replaces them.</summary>
    public void DisconnectGuild()
    {
        _leagueInfo = null;
        _reqGetGuildLeague = _reqGetGuildLeagueUserScore = false;
        _IsRewardBattleReward = _IsRewardAreaWinlose = _IsRewardGroupRanking = _IsRewardRanking = false;
        _lastUpdateGuildleagueInfo = _lastUpdateGuildLeagueUserScoreInfoTime = _lastUpdateGuildleagueRanking = DateTime.MinValue;
        _leagueRankingData.Clear();
    }

    // ---- Answers

    public void SetData(GetGuildLeagueAck ack)
    {
        (_guildId, _userId) = (ack._guildId, Global.Instance._User._id);
        (_leagueInfo, _preLeagueInfo, _ratingScore) = (ack._leagueInfo, ack._preLeagueInfo, ack._ratingScore);
        _regularLeagueInfo.Init(ack._regularLeagueInfo);
        (_IsRewardBattleReward, _IsRewardAreaWinlose) = (ack._IsRewardBattleReward, ack._IsRewardAreaWinlose);
        (_IsRewardGroupRanking, _IsRewardRanking) = (ack._IsRewardGroupRanking, ack._IsRewardRanking);
        _areaWinloses.Clear();
        ack._areaWinloses.ForEach(result => _areaWinloses[result._areaDesignId] = result);
        _myAreaScore.Clear();
        ack._myAreaScore.ForEach(best => AddMyAreaHighScore(best._areaDesignId, best._highScore));
        if ((ack._regularLeagueInfo?._userScores ?? _preLeagueInfo?._userScores) is { } scores)
        {
            SetData(scores);
        }

        _lastUpdateGuildleagueInfo = Util.GetCurrentTime();
        PostponeScoreRefresh();
    }

    public void SetData(GetGuildLeagueUserScoreAck ack)
    {
        SetData(ack._userScores);
        _regularLeagueInfo.SetUserInfo(ack._users);
        PostponeScoreRefresh();
    }

    public void SetData(GetGuildLeagueRankingAck ack)
    {
        _leagueRankingData.Init(ack);
        _lastUpdateGuildleagueRanking = Util.GetCurrentTime();
    }

    // ---- The match

    public bool IsPreSeason() => _preLeagueInfo is not null;

    /// <summary>The guild's tier; null in the pre-season.</summary>
    public DesignLeagueMatchRating.Data? GetMyGuildMatchRating() =>
        LeagueRules.GetTier(_regularLeagueInfo._groups.GetValueOrDefault(_guildId));

    public DesignGuildBattleArea.Data GetArea(int areaDesignId) => LeagueRules.GetArea(GetMyGuildMatchRating(), areaDesignId);

    public DesignGuildBattleArea.Data? FindAreaOfWorld(int worldId) => Areas.Find(area => area.worldId == worldId);

    /// <summary>The guild that this one meets on that day, or <see cref="None"/>.</summary>
    public int FindMatch(int guildId, DayOfWeek dayOfWeek)
    {
        var groups = _regularLeagueInfo._groups;
        if (!groups.TryGetValue(guildId, out var group))
        {
            return None;
        }

        var partnerOrder = LeagueRules.FindPartner(group._order, dayOfWeek);
        return groups.Values.FirstOrDefault(other => partnerOrder > 0 && other._order == partnerOrder)?._guildId ?? None;
    }

    /// <summary>0 without a match.</summary>
    public int GetCurrentMatchGuildId() => _regularLeagueInfo._match switch
    {
        null => 0,
        var match => match._guildId1 == _guildId ? match._guildId2 : match._guildId1,
    };

    public Guild? GetCurrentMatchGuild() => _regularLeagueInfo._guilds.GetValueOrDefault(GetCurrentMatchGuildId());

    // ---- Scores

    /// <summary>The first area in which the player has a score today; 0 for none.</summary>
    public int ToDayMyAttackArea() =>
        _userScores.GetValueOrDefault(_guildId)?.FirstOrDefault(area => area.Value.ContainsKey(_userId)).Key ?? 0;

    public IReadOnlyCollection<GuildLeagueUserScore> GetUserScores(int guildId, int areaDesignId) =>
        _userScores.GetValueOrDefault(guildId)?.GetValueOrDefault(areaDesignId)?.Values ?? (IReadOnlyCollection<GuildLeagueUserScore>)[];

    /// <summary><see cref="None"/> while nobody of the guild has fought there.</summary>
    public double GetCurrentSumAreaScore(int guildId, int areaDesignId) =>
        GetUserScores(guildId, areaDesignId) is { Count: > 0 } scores ? scores.Sum(static score => score._highScore) : None;

    public double GetCurrentSumAreaScorePreSeason(int areaDesignId) =>
        (double)(PreSeasonRival?.scorePerHour.ElementAtOrDefault(areaDesignId - 1) ?? 0) * Util.GetCurrentTime().Hour;

    /// <summary>The sums of both sides in an area, 0 for a side that has not fought.</summary>
    public AreaScore GetAreaScore(int areaDesignId) =>
        new(Math.Max(0, GetCurrentSumAreaScore(_guildId, areaDesignId)), Math.Max(0, GetRivalSum(areaDesignId)));

    /// <summary><see cref="Won"/> or <see cref="Lost"/> as things stand; <see cref="None"/> while neither side has a score.</summary>
    public int GetCurrentWinLoseArea(int areaDesignId) => (GetCurrentSumAreaScore(_guildId, areaDesignId), GetRivalSum(areaDesignId)) switch
    {
        ( < 0, < 0) => None,
        var (mine, theirs) => mine > theirs ? Won : Lost,
    };

    /// <summary><see cref="Won"/> or <see cref="Lost"/> while the area's reward is unclaimed, else <see cref="None"/>.</summary>
    public int GetWinLoseReward(int areaDesignId)
    {
        if (!_IsRewardAreaWinlose || !_areaWinloses.TryGetValue(areaDesignId, out var result))
        {
            return None;
        }

        return result._isWin == Won ? Won : Lost;
    }

    public void AddMyAreaHighScore(int areaDesignId, double score) =>
        _myAreaScore[areaDesignId] = Math.Max(score, GetMyAreaHighScore(areaDesignId));

    public double GetMyAreaHighScore(int areaDesignId) => _myAreaScore.GetValueOrDefault(areaDesignId);

    private double GetRivalSum(int areaDesignId)
    {
        if (!IsPreSeason())
        {
            return GetCurrentSumAreaScore(GetCurrentMatchGuildId(), areaDesignId);
        }

        var sum = GetCurrentSumAreaScorePreSeason(areaDesignId);
        return sum > 0 ? sum : None;
    }

    private void SetData(List<GuildLeagueUserScore> list)
    {
        _userScores.Clear();
        foreach (var score in list.Where(IsOfToday))
        {
            _userScores.TryAdd(score._guildId, []);
            _userScores[score._guildId].TryAdd(score._areaDesignId, []);
            _userScores[score._guildId][score._areaDesignId][score._userId] = score;
        }
    }

    private bool IsOfToday(GuildLeagueUserScore score) => _leagueInfo is null
        || (score._leagueIdx == _leagueInfo._leagueIdx && (_preLeagueInfo is null || _preLeagueInfo._seasonSeq == _leagueInfo._seasonSeq));
}
