namespace Brimoth.GameServer;

/// <summary>Rankings run from Monday to Monday. The other players are made up, and stay the same for the week.</summary>
public sealed class RankingBook(Call call)
{
    private const double LowestPar = 1000;

    // The others' scores lie around a par: what the player can be expected to reach when he fights for the first time in the week. Who
    // reaches just that stands in the better half.
    private const double WorstShareOfPar = 0.2;
    private const double BestShareOfPar = 1.4;

    /// <summary>Others grow too: with the first fight of a day the par follows a player who is further ahead of it than this.</summary>
    private const double LongestLead = 2.5;

    // What a fight brings for each point of combat power, or of the power that the boss asks for. Fitted to real fights.
    private const double UsualWorldBossScore = 100;
    private const double UsualBossScore = 14;

    /// <summary>At the world boss the strongest of the others have so many times the power that the end of the road asks for.</summary>
    private const double BeyondTheRoad = 80;

    /// <summary>What a fight with the world boss brings grows like the combat power, raised to this.</summary>
    private const double WorldBossExponent = 1.3;

    private readonly DateTime _monday = LimitedPeriod.StartOfWeek(call.Now);

    public void Record(DesignStage.Data stage, double score)
    {
        if (score is not (> 0 and < double.PositiveInfinity))
        {
            return;
        }

        var record = Scores().FindOrAdd(other => other._worldId == stage._worldId, () => NewScore(stage._worldId));
        record._parPower = record._par == 0 ? call.Account.Notes._power : record._parPower;
        record._par = NextPar(record);
        record._parDay = call.Now.Date;
        if (score > record._best)
        {
            (record._best, record._stage, record._time) = (score, stage._stage, call.Now);
            record._scoreByPower = score / Math.Max(1, call.Account.Notes._power);
        }
    }

    /// <summary>In a tower the score is the highest floor that was won or swept this week.</summary>
    public void RecordFloor(DesignStage.Data stage)
    {
        if (IsTower(stage._worldId))
        {
            Record(stage, stage._stage);
        }
    }

    /// <summary>Looking at a ranking makes no record: the id may be anything.</summary>
    public Ranking Of(int worldId) => Of(Find(worldId));

    /// <summary>The score that the player may have there after his next fight, from his combat power and his best fights.</summary>
    public double Expect(int worldId)
    {
        var score = Find(worldId);
        return Math.Max(score._best, Expect(score));
    }

    /// <summary>The others, as they will stand among themselves when the player fights now.</summary>
    public List<Ranking.Data> Rivals(int worldId)
    {
        var score = Find(worldId);
        return ByRank(MadeUpRows(score, NextPar(score)));
    }

    public List<ItemReward> Reward(DesignWorld.Data world)
    {
        var ranking = Of(world._id);
        return ranking._myRanking is { } mine ? Reward(world._id, mine._rank, ranking._totalCount, mine._score) : [];
    }

    /// <summary>Ranks of the last week that are still to be paid.</summary>
    public List<WorldScore> Due() => Scores().FindAll(score => score._dueRank > 0 && Reward(score).Count > 0);

    public List<ItemReward> Reward(WorldScore due) => Reward(due._worldId, due._dueRank, due._dueCount, due._dueScore);

    private static List<ItemReward> Reward(int worldId, int rank, long count, double score)
    {
        var group = Call.Table<DesignWorld>().GetData(worldId)?._rankingGroup ?? 0;
        return Call.Table<DesignRankingReward>().GetRewardableData(group, rank, Ranking.GetPercent(rank, count), score)?._rewards ?? [];
    }

    private static bool IsTower(int worldId) =>
        Call.Table<DesignWorld>().GetData(worldId)?.Rules.Ranking == WorldRules.RankingRule.Floor;

    /// <summary>Most stand low, a few near the top.</summary>
    private static void SpreadOverFloors(List<Ranking.Data> rows, int floors, Random random)
    {
        foreach (var row in rows)
        {
            row._score = row._stageNum = 1 + (int)(Math.Pow(random.NextDouble(), 2) * (floors - 1));
        }
    }

    private static bool IsWorldBoss(int worldId) =>
        Call.Table<DesignWorld>().GetData(worldId)?.Rules.Ranking == WorldRules.RankingRule.WorldBoss;

    /// <summary>Whoever beats a boss has taken all of his health.</summary>
    private static double UsualScoreAt(int worldId, int stage)
    {
        var stages = Call.Table<DesignStage>();
        return UsualBossScore * (stages.GetStage(worldId, Math.Min(stage, stages.GetLastStage(worldId)))?._minBattlePoint ?? 0);
    }

    private static List<Ranking.Data> ByRank(List<Ranking.Data> rows)
    {
        rows.Sort((a, b) => b._score.CompareTo(a._score));
        foreach (var (place, row) in rows.Index())
        {
            row._rank = place + 1;
        }

        return rows;
    }

    private WorldScore Find(int worldId) => Scores().Find(score => score._worldId == worldId) ?? NewScore(worldId);

    private double Expect(WorldScore score) => Math.Max(LowestPar, IsWorldBoss(score._worldId)
        ? call.Account.Notes._power * (score._scoreByPower > 0 ? score._scoreByPower : UsualWorldBossScore)
        : UsualScoreAt(score._worldId, call.Stages.ClearCount(score._worldId) + 1));

    private double NextPar(WorldScore score)
    {
        if (score._par == 0)
        {
            return Expect(score);
        }

        return score._parDay < call.Now.Date && !IsWorldBoss(score._worldId) ? Math.Max(score._par, Expect(score) / LongestLead) : score._par;
    }

    private WorldScore NewScore(int worldId) => new() { _worldId = worldId, _monday = _monday };

    private List<WorldScore> Scores()
    {
        var scores = call.Account.Get<WorldScores>()._list;
        scores.ForEach(RollOverWeek);
        return scores;
    }

    /// <summary>A new week begins with nothing; the rank of the last week with a score waits to be paid.</summary>
    private void RollOverWeek(WorldScore score)
    {
        if (score._monday >= _monday)
        {
            return;
        }

        if (Of(score) is { _myRanking: { } mine } last)
        {
            if (score._dueRank > 0)
            {
                // Nobody has claimed the rank before it.
                call.Mail(Reward(score), call.Definitions.Lists.RankingMailId);
            }

            (score._dueRank, score._dueCount, score._dueScore) = (mine._rank, (int)last._totalCount, score._best);
        }

        score._monday = _monday;
        score._par = 0;
        score._best = 0;
        score._stage = 0;
    }

    private Ranking Of(WorldScore score)
    {
        var rows = MadeUpRows(score, score._par > 0 ? score._par : Expect(score));
        var mine = score._best > 0 ? OwnRow(score, PlayerProfile.Of(call)) : null;
        if (mine is not null)
        {
            rows.Add(mine);
        }

        return new() { _worldId = score._worldId, _rankings = ByRank(rows), _totalCount = Math.Max(1, rows.Count), _myRanking = mine };
    }

    private List<Ranking.Data> MadeUpRows(WorldScore score, double par)
    {
        var random = new Random(StableHash(score._worldId, score._monday));
        var scoreOf = IsWorldBoss(score._worldId)
            ? WorldBossScores(par, score._par > 0 && score._parPower > 0 ? score._parPower : call.Account.Notes._power)
            : roll => par * double.Lerp(WorstShareOfPar, BestShareOfPar, roll);
        var rows = call.Definitions.Players.ConvertAll(player => new Ranking.Data
        {
            _score = Math.Round(scoreOf(random.NextDouble())),
            _updateTime = score._monday,
            _charId = player.HeroId,
            _legendId = player.LegendIds.FirstOrDefault(),
            _userName = player.Name.In(call.Language),
            _userId = player.Id,
        });
        var lastStage = Math.Max(1, Call.Table<DesignStage>().GetLastStage(score._worldId));
        if (IsTower(score._worldId))
        {
            SpreadOverFloors(rows, lastStage, random);
        }
        else
        {
            var scores = Enumerable.Range(1, lastStage).Select(stage => UsualScoreAt(score._worldId, stage)).ToList();
            rows.ForEach(row => row._stageNum = Math.Max(1, scores.FindLastIndex(usual => usual <= row._score) + 1));
        }

        return rows;
    }

    /// <summary>
    /// The world boss pays strength: half of the others have only just come to him, the rest stand all along the road and beyond its end.
    /// </summary>
    /// <param name="power">With which the player is expected to reach the par.</param>
    private static Func<double, double> WorldBossScores(double par, double power)
    {
        var stages = Call.Table<DesignStage>();
        var weakest = Math.Max(1, stages.GetData(Call.Table<DesignGameConfig>()._openMenuWorldBoss)?._minBattlePoint ?? 0);
        var range = BeyondTheRoad * stages._data.Where(static stage => stage.GetDesignWorld()!.IsNormalWorld())
            .Max(static stage => stage._minBattlePoint) / weakest;
        return roll => par * Math.Pow(weakest / Math.Max(1, power) * (roll < 0.5 ? 2 * roll : Math.Pow(range, (2 * roll) - 1)), WorldBossExponent);
    }

    private static Ranking.Data OwnRow(WorldScore score, PlayerProfile player) => new()
    {
        _score = score._best,
        _updateTime = score._time,
        _charId = player.HeroId,
        _legendId = player.LegendId,
        _userName = player.Name,
        _stageNum = score._stage,
        _userId = player.Id,
    };

    /// <summary>A stable hash: <see cref="HashCode"/> differs between runs.</summary>
    private static int StableHash(int worldId, DateTime monday) =>
        unchecked((worldId * 7919) + (int)(monday.Ticks / TimeSpan.TicksPerDay));
}
