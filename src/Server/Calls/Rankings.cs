/*
 * Keeps weekly rankings per world, and the damage records of event bosses, and answers the
 * requests that show or pay them. RankingBook stores only the player's own scores, in WorldScores;
 * the rest of a table is generated anew on each request from a seed made of world and week.
 * Reaching a score goes through Turn, which closes an old week and keeps its rank until
 * ReceivePrevBossRankingReward pays it. DealBook does the same kind of period change for damage
 * and reward flags, and MatchWorldBoss picks companions out of a ranking.
 */
namespace Brimoth.GameServer;

/// <summary>An account's score in one world and week.</summary>
public sealed class WorldScore
{
    public int _worldId;
    /// <summary>
    /// The Monday of the week that the scores below belong to. Turn compares it with the current
    /// Monday to see whether the record is out of date.
    /// </summary>
    public DateTime _monday;

    /// <summary>The first of the week: the others' scores lie around it.</summary>
    public double _first;
    /// <summary>
    /// The highest score of the week; 0 means the player has not scored and does not appear in the
    /// table.
    /// </summary>
    public double _best;
    public int _stage;
    public DateTime _time;

    /// <summary>The rank of the week before, until it is paid; 0 for none.</summary>
    public int _dueRank;
    /// <summary>
    /// Size of the old table and the score reached in it. They are kept with the rank because the
    /// reward lookup needs all three.
    /// </summary>
    public int _dueCount;
    public double _dueScore;
}

/// <summary>
/// The account stores its scores under this type, with one entry for each world that has been
/// played or looked at.
/// </summary>
public sealed class WorldScores
{
    public List<WorldScore> _list = [];
}

public static class Periods
{
    /// <summary>
    /// DayOfWeek starts with Sunday as 0, so the shift by 6 makes Monday 0 and Sunday 6. A
    /// Wednesday is (3 + 6) % 7 = 2 days after its Monday, and a Sunday goes back 6 days.
    /// </summary>
    public static DateTime Monday(DateTime time) => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));
}

/// <summary>Rankings run from Monday to Monday. The other players are made up, and stay the same for the week.</summary>
public sealed class RankingBook(Call call)
{
    /// <summary>
    /// Taken once when the book is built, so the whole call works with the same week.
    /// </summary>
    private readonly DateTime _monday = Periods.Monday(call.Now);

    public void Record(DesignStage.Data stage, double score)
    {
        // Zero, negative, infinite and NaN scores are dropped; NaN would otherwise become the
        // middle of the table or upset the sort.
        if (score is not (> 0 and < double.PositiveInfinity))
        {
            return;
        }

        var record = Score(stage._worldId);
        // Set by the first score of the week and then left alone, because the others' scores are
        // scaled by it and would move with each new best.
        record._first = record._first > 0 ? record._first : score;
        // Strictly greater, so an equal score keeps the earlier time and stage.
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

    /// <summary>
    /// Not a pure read: Score adds a record for a world not seen before and closes an old week.
    /// </summary>
    public Ranking Of(int worldId) => Of(Score(worldId));

    /// <summary>
    /// Judges the rank in the running week as it stands now, whereas the overload for a WorldScore
    /// uses the stored rank of the week before. Without a score there is no rank and the list is
    /// empty.
    /// </summary>
    public List<ItemReward> Reward(DesignWorld.Data world)
    {
        var ranking = Of(world._id);
        return ranking._myRanking is { } mine ? Reward(world._id, mine._rank, ranking._totalCount, mine._score) : [];
    }

    /// <summary>Ranks of the last week that are still to be paid.</summary>
    public List<WorldScore> Due()
    {
        var scores = call.Account.Get<WorldScores>()._list;
        // Turning comes first, so that a world not touched since last week also gets its rank
        // fixed here. Ranks that earn no reward are left out below.
        scores.ForEach(Turn);
        return scores.FindAll(score => score._dueRank > 0 && Reward(score).Count > 0);
    }

    public List<ItemReward> Reward(WorldScore due) => Reward(due._worldId, due._dueRank, due._dueCount, due._dueScore);

    /// <summary>
    /// An unknown world falls back to group 0, and a missing reward row gives an empty list, so
    /// callers need no null check.
    /// </summary>
    private static List<ItemReward> Reward(int worldId, int rank, long count, double score)
    {
        var group = Call.Table<DesignWorld>().GetData(worldId)?._rankingGroup ?? 0;
        return Call.Table<DesignRankingReward>().GetRewardableData(group, rank, Ranking.GetPercent(rank, count), score)?._rewards ?? [];
    }

    /// <summary>
    /// An unknown world has a null map type, which matches neither kind, so it counts as no tower.
    /// </summary>
    private static bool IsTower(int worldId) => Call.Table<DesignWorld>().GetData(worldId)?._worldMapType
        is DesignWorld.Data.WorldMapType.Tower or DesignWorld.Data.WorldMapType.EventTower;

    /// <summary>Most stand low, a few near the top.</summary>
    private static void SpreadOverFloors(List<Ranking.Data> rows, int floors, Random random)
    {
        foreach (var row in rows)
        {
            // Squaring pulls the draws down: with 101 floors, a draw of 0.5 gives 1 + 25 = floor
            // 26 and 0.9 gives floor 82. Draws stay below 1, so the result lies between 1 and the
            // floor count.
            row._score = row._stageNum = 1 + (int)(Math.Pow(random.NextDouble(), 2) * (floors - 1));
        }
    }

    /// <summary>
    /// The one way to a single world's record: it is created when missing and turned when old, so
    /// callers get one that belongs to the current week.
    /// </summary>
    private WorldScore Score(int worldId)
    {
        var scores = call.Account.Get<WorldScores>()._list;
        var score = scores.Find(other => other._worldId == worldId);
        if (score is null)
        {
            score = new() { _worldId = worldId, _monday = _monday };
            scores.Add(score);
        }

        Turn(score);
        return score;
    }

    /// <summary>A new week begins with nothing; the rank of the old one waits to be paid.</summary>
    private void Turn(WorldScore score)
    {
        if (score._monday >= _monday)
        {
            return;
        }

        // The old table must be built before the reset, since Of reads the old Monday, first and
        // best scores. A week without a score has no row for the player and leaves rank 0, so
        // nothing falls due.
        var last = Of(score);
        (score._dueRank, score._dueCount, score._dueScore) = (last._myRanking?._rank ?? 0, (int)last._totalCount, score._best);
        (score._monday, score._first, score._best, score._stage) = (_monday, 0, 0, 0);
    }

    /// <summary>
    /// Builds the table from the made-up players plus the player's own row, if there is one.
    /// Nothing of it is stored, so changes to the result do not reach the account.
    /// </summary>
    private Ranking Of(WorldScore score)
    {
        var others = call.Definitions.Players;
        // Before the first score the table lies around the minimum battle points of the world's
        // first stage, but at least 1000. The first score of the week then moves it once.
        var middle = score._first > 0 ? score._first
            : Math.Max(1000, Call.Table<DesignStage>().GetStage(score._worldId, 1)?._minBattlePoint ?? 0);
        // The same world and week give the same seed and so the same draws. Adding, removing or
        // reordering draws below changes the tables of the running week.
        var random = new Random(HashCode(score._worldId, score._monday));
        // One draw per player, in list order, gives a factor from 0.2 up to 3: with a middle of
        // 1000, a draw of 0.5 becomes 1000 * (0.2 + 1.4) = 1600.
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
        // Replaces the scores just drawn with floors, so that they compare with the floor numbers
        // that RecordFloor stores for the player.
        if (IsTower(score._worldId))
        {
            SpreadOverFloors(rows, Call.Table<DesignStage>().GetLastStage(score._worldId), random);
        }

        Ranking.Data? mine = null;
        // The player joins only with a score; otherwise _myRanking stays null, and callers must
        // allow for that.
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
        // Ranks are positions from 1, so equal scores still get different ranks. The player's row
        // is the same object as mine, which therefore receives its rank here too.
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i]._rank = i + 1;
        }

        return new() { _worldId = score._worldId, _rankings = rows, _totalCount = Math.Max(1, rows.Count), _myRanking = mine };
    }

    /// <summary>A stable hash: <see cref="System.HashCode"/> differs between runs.</summary>
    private static int HashCode(int worldId, DateTime monday) =>
        unchecked((worldId * 7919) + (int)(monday.Ticks / TimeSpan.TicksPerDay));
}

public sealed class GetWorldRanking : Rule<GetWorldRankingReq, GetWorldRankingAck>
{
    protected override GetWorldRankingAck Answer(Call call, GetWorldRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}

public sealed class GetBossRanking : Rule<GetBossRankingReq, GetBossRankingAck>
{
    protected override GetBossRankingAck Answer(Call call, GetBossRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}

public sealed class GetWorldBossRank : Rule<GetWorldBossRankReq, GetWorldBossRankAck>
{
    protected override GetWorldBossRankAck Answer(Call call, GetWorldBossRankReq request) =>
        new() { _ranking = call.Rankings.Of(request._worldId) };
}

public sealed class GetMyBossRanking : Rule<GetMyBossRankingReq, GetMyBossRankingAck>
{
    protected override GetMyBossRankingAck Answer(Call call, GetMyBossRankingReq request) =>
        new() { _myRanking = call.Rankings.Of(request.worldId)._myRanking };
}

/// <summary>
/// Sends the player's own row in place of the full list.
/// </summary>
public sealed class GetWorldBossMyRank : Rule<GetWorldBossMyRankReq, GetWorldBossMyRankAck>
{
    protected override GetWorldBossMyRankAck Answer(Call call, GetWorldBossMyRankReq request)
    {
        var ranking = call.Rankings.Of(request._worldId);
        // The table was built for this call alone, so its list can be replaced. _totalCount still
        // gives the size of the whole table.
        ranking._rankings = ranking._myRanking is { } mine ? [mine] : [];
        return new() { _ranking = ranking };
    }
}

public sealed class CanReceivePrevBossRankingReward : Rule<CanReceivePrevBossRankingRewardReq, CanReceivePrevBossRankingRewardAck>
{
    /// <summary>
    /// Due already leaves out ranks without a reward, so true means that there is something to
    /// receive.
    /// </summary>
    protected override CanReceivePrevBossRankingRewardAck Answer(Call call, CanReceivePrevBossRankingRewardReq request) =>
        new() { CanReceive = call.Rankings.Due().Count > 0 };
}

/// <summary>
/// Gathers the rewards of the due worlds, clears each due rank and gives the goods in one go at the
/// end.
/// </summary>
public sealed class ReceivePrevBossRankingReward : Rule<ReceivePrevBossRankingRewardReq, ReceivePrevBossRankingRewardAck>
{
    protected override ReceivePrevBossRankingRewardAck Answer(Call call, ReceivePrevBossRankingRewardReq request)
    {
        var result = new ReceivePrevBossRankingRewardResult();
        foreach (var due in call.Rankings.Due())
        {
            foreach (var reward in call.Rankings.Reward(due))
            {
                // The world id is added once per reward, not once per world, so that both lists
                // keep the same length and index i belongs to the same reward in each.
                result._worldIds.Add(due._worldId);
                result._itemRewards.Add(reward);
            }

            // Rank 0 marks the week as paid, and Due will no longer return it. The loop runs over
            // the separate list that FindAll made, so changing the record here does not disturb
            // it.
            due._dueRank = 0;
        }

        call.Goods.Give(result._itemRewards);
        // Read after Give, so that the answer is taken from the purse once the goods are booked.
        result._items = call.Purse.Items;
        result._itemMoneys = call.Purse.Moneys;
        return new() { _rewardResult = result };
    }
}

/// <summary>Damage dealt to scarecrows, and the rewards taken for it.</summary>
public sealed class DealBook(Call call)
{
    /// <summary>
    /// Finds or creates the damage record of a world and brings it into the current day and week.
    /// Both the ranking request and the reward claim come through here, so neither works with flags
    /// of a past period.
    /// </summary>
    public BossDealRankingData Record(int worldId)
    {
        var deals = call.Account.Get<Deals>()._list;
        var record = deals.Find(other => other._worldId == worldId);
        if (record is null)
        {
            // Checked only when a record is about to be created, so an unknown world id is refused
            // instead of leaving an entry behind.
            _ = Call.Table<DesignWorld>().GetData(worldId) ?? throw new Refusal(Texts.StageClosed);
            record = new() { _worldId = worldId };
            deals.Add(record);
        }

        // Must run before _updateTime is set: it compares the old time with today, and a fresh
        // time would hide that a day or week has passed.
        StartPeriods(record);

        // The client asks again for a record that is a day old.
        record._updateTime = call.Now;
        return record;
    }

    /// <summary>The world's rewards in the order of the record's flags, each with the damage that counts for it.</summary>
    public static IEnumerable<(int Flag, DesignEventDealReward.Data Row, double Damage)> Rewards(BossDealRankingData record) =>
        (Call.Table<DesignEventDealReward>().GetDataGroup(
            Call.Table<DesignWorld>().GetData(record._worldId)?._eventDealRewardGroup ?? 0) ?? [])
        .SelectMany(kind => kind.Value)
        .Select((row, flag) => (flag, row,
            row.dealType == DesignEventDealReward.Data.DealType.Maximum ? record._maxDamage : record._sumDamage));

    /// <summary>What counts by day or week begins anew with it.</summary>
    private void StartPeriods(BossDealRankingData record)
    {
        foreach (var (flag, row, _) in Rewards(record).ToList())
        {
            // Grows the flags to one per reward row. Flags belong to rows by position, so
            // inserting or reordering rows in the table would hand a taken flag to a different
            // reward.
            while (record._isRewards.Count <= flag)
            {
                record._isRewards.Add(false);
            }

            // Days change by date and weeks on Monday: a record last updated on Sunday and read on
            // Monday starts both anew. Other reset types keep their flag and damage.
            if (row.rewardResetType switch
            {
                DesignEventDealReward.Data.RewardResetType.Day => record._updateTime.Date < call.Now.Date,
                DesignEventDealReward.Data.RewardResetType.Week => record._updateTime < Periods.Monday(call.Now),
                _ => false,
            })
            {
                record._isRewards[flag] = false;
                if (row.dealType == DesignEventDealReward.Data.DealType.Maximum)
                {
                    record._maxDamage = 0;
                }
                else
                {
                    record._sumDamage = 0;
                }
            }
        }
    }

    /// <summary>
    /// The type under which the account stores the damage records.
    /// </summary>
    public sealed class Deals
    {
        public List<BossDealRankingData> _list = [];
    }
}

public sealed class GetBossDealRanking : Rule<GetBossDealRankingReq, GetBossDealRankingAck>
{
    protected override GetBossDealRankingAck Answer(Call call, GetBossDealRankingReq request) =>
        new() { _data = call.Deals.Record(request._worldId) };
}

public sealed class RecvBossDealReward : Rule<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    protected override RecvBossDealRewardAck Answer(Call call, RecvBossDealRewardReq request)
    {
        var record = call.Deals.Record(request._worldId);
        foreach (var (flag, row, damage) in DealBook.Rewards(record))
        {
            // A reward is mailed when it was asked for, its damage is reached and its flag is
            // still open. Rows that fail a test are passed over without a refusal, and the
            // answer's flags show what was taken.
            if (request._eventDealRewardId.Contains(row.id) && damage >= row.point && !record._isRewards[flag])
            {
                record._isRewards[flag] = true;
                call.Mail(row.rewardItemType, row.rewardItemValue, row.mailboxId);
            }
        }

        return new() { _data = record };
    }
}

/// <summary>The four others who fight the world boss beside the player.</summary>
public sealed class MatchWorldBoss : Rule<MatchWorldBossReq, MatchWorldBossAck>
{
    private const int SkillCount = 6;

    protected override MatchWorldBossAck Answer(Call call, MatchWorldBossReq request)
    {
        var worlds = Call.Table<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.WorldBoss);
        // The first world of this type is used; without one the id is 0 and the ranking is built
        // for that.
        var world = worlds?.FirstOrDefault()?._id ?? 0;
        var ranking = call.Rankings.Of(world);
        // Without a score the player is treated as last: the row count serves as rank, such as 50
        // in a table of 50.
        var rank = ranking._myRanking?._rank ?? ranking._rankings!.Count;
        var matching = Call.Table<DesignWorldBossMatching>();
        // Takes the row whose range holds the rank, or else the last row of the table; without
        // either, the four best of the ranking are used.
        var slots = (matching._data.Find(row => row.minRanking <= rank && rank <= row.maxRanking) ?? matching._lastData)?.slot
            ?? [1, 2, 3, 4];
        // The companions' scores lie around the player's own, or around 1000 when there is none.
        var score = ranking._myRanking?._score ?? 1000;
        // Slots are ranks counted from 1, hence the minus 1. A slot beyond the table gives null,
        // as does a row without an entry in Definitions.Players; OfType removes both, so fewer
        // than four may come back.
        return new()
        {
            _users =
            [
                .. slots.Select(slot => ranking._rankings!.ElementAtOrDefault(slot - 1))
                    .OfType<Ranking.Data>()
                    .Select((row, i) => call.Definitions.Players.Find(player => player.Id == row._userId) is { } player
                        ? Shadow(call, player, row, score, i) : null)
                    .OfType<ShadowUser>(),
            ],
        };
    }

    /// <summary>
    /// Builds a companion from a made-up player. The score is 0.8 to 1.2 times the given one: for
    /// 1000, a draw of 0.25 gives 900. It comes from call.Random, not from the weekly seed, so it
    /// can differ between calls. Missing legends become 0, so one legend with id 5 is sent as
    /// "5,0,0".
    /// </summary>
    private static ShadowUser Shadow(Call call, OtherPlayer player, Ranking.Data row, double score, int position) => new()
    {
        _name = player.Name,
        _userId = player.Id,
        _characterId = player.HeroId,
        _weaponItemId = player.WeaponItemId,
        _equippedLegendId = player.LegendIds.ElementAtOrDefault(0),
        _weaponLegendId = player.LegendIds.ElementAtOrDefault(1),
        _legendIds = string.Join(',', Enumerable.Range(0, 3).Select(i => player.LegendIds.ElementAtOrDefault(i))),
        _skills = SkillsOf(player),
        _attackDistance = 100,
        _attackSpeed = 1,
        _moveSpeed = 200,
        _score = Math.Round(score * (0.8 + (call.Random.NextDouble() * 0.4))),
        _deathTime = 60 + call.Random.Next(60),
        _prevRank = row._rank,
        _battlePosition = position,
        _prevTotalCount = call.Definitions.Players.Count,
    };

    /// <summary>Without any of their own, players have what comes first, at a level that fits theirs.</summary>
    private static List<Skill> SkillsOf(OtherPlayer player) => player.Skills.Length > 0
        ? [.. player.Skills.Where(skill => Call.Table<DesignCharacterSkill>().IsCharacterSkill(skill[0]))
            .Select(skill => new Skill { _skillId = skill[0], level = skill[1], fame = skill[2] })]
        : [.. (Call.Table<DesignCharacterSkill>().GetList(DesignCharacterSkill.Data.Category.Active) ?? [])
            .Skip(player.Id % 5).Take(SkillCount).Select(row => new Skill { _skillId = row._skillId,
                level = 1 + (player.Level / 5) })];
}
