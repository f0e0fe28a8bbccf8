namespace Brimoth.GameServer;

/// <summary>The four others who fight the world boss beside the player.</summary>
public sealed class MatchWorldBoss : Rule<MatchWorldBossReq, MatchWorldBossAck>
{
    private const int SkillCount = 6;
    private const int LegendPlaces = 3;
    private const int LevelsPerSkillLevel = 5;

    /// <summary>Opponents differ by the skill that their list begins with.</summary>
    private const int SkillSets = 5;

    /// <summary>
    /// Opponents below the player have at most this share of his score. A nearer one could win a fight that falls a little short of the
    /// player's best, and would then lead in its result with the lower rank.
    /// </summary>
    private const double SureLead = 0.9;

    private const int ShortestFightSeconds = 60;
    private const int LongestFightSeconds = 120;

    protected override MatchWorldBossAck Answer(Call call, MatchWorldBossReq request)
    {
        var worlds = Call.Table<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.WorldBoss);
        var world = worlds?.FirstOrDefault()?._id ?? 0;
        var score = call.Rankings.Expect(world);
        var rivals = call.Rankings.Rivals(world).FindAll(row => row._score > score || row._score <= score * SureLead);
        var rank = 1 + rivals.Count(row => row._score > score);
        var matching = Call.Table<DesignWorldBossMatching>();
        var slots = (matching._data.Find(row => row.minRanking <= rank && rank <= row.maxRanking) ?? matching._lastData)?.slot
            ?? [1, 2, 3, 4];
        return new()
        {
            _users =
            [
                .. Choose(rivals, slots)
                    .Select((row, i) => Shadow(call, call.Definitions.Players.First(player => player.Id == row._userId), row, i)),
            ],
        };
    }

    /// <summary>Those at these places. For one beyond the end comes the last who is not there yet.</summary>
    private static List<Ranking.Data> Choose(List<Ranking.Data> others, IEnumerable<int> places)
    {
        var chosen = new List<Ranking.Data>();
        foreach (var place in places)
        {
            if ((others.ElementAtOrDefault(place - 1) ?? others.FindLast(row => !chosen.Contains(row))) is { } row)
            {
                chosen.Add(row);
            }
        }

        return chosen;
    }

    private static ShadowUser Shadow(Call call, OtherPlayer player, Ranking.Data row, int position) => new()
    {
        _name = player.Name.In(call.Language),
        _userId = player.Id,
        _characterId = player.HeroId,
        _weaponItemId = player.WeaponItemId,
        _equippedLegendId = player.LegendIds.ElementAtOrDefault(0),
        _weaponLegendId = player.LegendIds.ElementAtOrDefault(1),
        _legendIds = string.Join(',', Enumerable.Range(0, LegendPlaces).Select(i => player.LegendIds.ElementAtOrDefault(i))),
        _skills = SkillsOf(player),
        _attackDistance = Call.Table<DesignCharacter>().Require(player.HeroId)._attackDistance,
        _attackSpeed = 1,
        _moveSpeed = 200,
        _score = row._score,
        _deathTime = call.Random.Next(ShortestFightSeconds, LongestFightSeconds),
        _prevRank = row._rank,
        _battlePosition = position,
        _prevTotalCount = call.Definitions.Players.Count,
    };

    /// <summary>Without any of their own, players have what comes first, at a level that fits theirs.</summary>
    private static List<Skill> SkillsOf(OtherPlayer player)
    {
        var rows = Call.Table<DesignCharacterSkill>();
        var skills = player.Skills.Length > 0
            ? player.Skills.Where(skill => rows.IsCharacterSkill(skill[0]))
                .Select(skill => new Skill { _skillId = skill[0], level = skill[1], fame = skill[2] })
            : (rows.GetList(DesignCharacterSkill.Data.Category.Active) ?? []).Skip(player.Id % SkillSets).Take(SkillCount)
                .Select(row => new Skill { _skillId = row._skillId, level = 1 + (player.Level / LevelsPerSkillLevel) });
        return [.. skills];
    }
}
