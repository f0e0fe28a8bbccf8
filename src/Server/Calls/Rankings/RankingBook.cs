namespace Brimoth.GameServer;

/// <summary>Rankings run from Monday to Monday. The other players are made up, and stay the same for the week.</summary>
public sealed class RankingBook(Call call)
{
    private readonly DateTime _monday = Periods.Monday(call.Now);

    public void Record(DesignStage.Data stage, double score)
    {
        if (score is not (> 0 and < double.PositiveInfinity))
        {
            return;
        }

        var record = Score(stage._worldId);
        record._first = record._first > 0 ? record._first : score;
        if (score > record._best)
        {
            (record._best, record._stage, record._time) = (score, stage._stage, call.Now);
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

    public Ranking Of(int worldId) => Of(Score(worldId));

    public List<ItemReward> Reward(DesignWorld.Data world)
    {
        var ranking = Of(world._id);
        return ranking._myRanking is { } mine ? Reward(world._id, mine._rank, ranking._totalCount, mine._score) : [];
    }

    /// <summary>Ranks of the last week that are still to be paid.</summary>
    public List<WorldScore> Due()
    {
        var scores = call.Account.Get<WorldScores>()._list;
        scores.ForEach(RollOverWeek);
        return scores.FindAll(score => score._dueRank > 0 && Reward(score).Count > 0);
    }

    public List<ItemReward> Reward(WorldScore due) => Reward(due._worldId, due._dueRank, due._dueCount, due._dueScore);

    private static List<ItemReward> Reward(int worldId, int rank, long count, double score)
    {
        var group = Call.Table<DesignWorld>().GetData(worldId)?._rankingGroup ?? 0;
        return Call.Table<DesignRankingReward>().GetRewardableData(group, rank, Ranking.GetPercent(rank, count), score)?._rewards ?? [];
    }

    private static bool IsTower(int worldId) => Call.Table<DesignWorld>().GetData(worldId)?._worldMapType
        is DesignWorld.Data.WorldMapType.Tower or DesignWorld.Data.WorldMapType.EventTower;

    /// <summary>Most stand low, a few near the top.</summary>
    private static void SpreadOverFloors(List<Ranking.Data> rows, int floors, Random random)
    {
        foreach (var row in rows)
        {
            row._score = row._stageNum = 1 + (int)(Math.Pow(random.NextDouble(), 2) * (floors - 1));
        }
    }

    private WorldScore Score(int worldId)
    {
        var scores = call.Account.Get<WorldScores>()._list;
        var score = scores.FindOrAdd(other => other._worldId == worldId, () => new() { _worldId = worldId, _monday = _monday });
        RollOverWeek(score);
        return score;
    }

    /// <summary>A new week begins with nothing; the rank of the old one waits to be paid.</summary>
    private void RollOverWeek(WorldScore score)
    {
        if (score._monday >= _monday)
        {
            return;
        }

        var last = Of(score);
        (score._dueRank, score._dueCount, score._dueScore) = (last._myRanking?._rank ?? 0, (int)last._totalCount, score._best);
        (score._monday, score._first, score._best, score._stage) = (_monday, 0, 0, 0);
    }

    private Ranking Of(WorldScore score)
    {
        var others = call.Definitions.Players;
        var middle = score._first > 0 ? score._first
            : Math.Max(1000, Call.Table<DesignStage>().GetStage(score._worldId, 1)?._minBattlePoint ?? 0);
        var random = new Random(StableHash(score._worldId, score._monday));
        var rows = others.ConvertAll(player => new Ranking.Data
        {
            _score = Math.Round(middle * (0.2 + (random.NextDouble() * 2.8))),
            _updateTime = score._monday,
            _charId = player.HeroId,
            _legendId = player.LegendIds.FirstOrDefault(),
            _userName = player.Name,
            _stageNum = 1,
            _userId = player.Id,
        });
        if (IsTower(score._worldId))
        {
            SpreadOverFloors(rows, Call.Table<DesignStage>().GetLastStage(score._worldId), random);
        }

        Ranking.Data? mine = null;
        if (score._best > 0)
        {
            mine = new()
            {
                _score = score._best,
                _updateTime = score._time,
                _charId = call.Account.Get<GetCharactersAck>()._chars.FirstOrDefault()?._designId ?? 0,
                _legendId = call.Account.Get<GetLegendAck>()._legendEquipId.FirstOrDefault(),
                _userName = call.User._name,
                _stageNum = score._stage,
                _userId = call.User._id,
            };
            rows.Add(mine);
        }

        rows.Sort((a, b) => b._score.CompareTo(a._score));
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i]._rank = i + 1;
        }

        return new() { _worldId = score._worldId, _rankings = rows, _totalCount = Math.Max(1, rows.Count), _myRanking = mine };
    }

    /// <summary>A stable hash: <see cref="HashCode"/> differs between runs.</summary>
    private static int StableHash(int worldId, DateTime monday) =>
        unchecked((worldId * 7919) + (int)(monday.Ticks / TimeSpan.TicksPerDay));
}
