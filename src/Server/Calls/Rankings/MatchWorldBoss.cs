namespace Brimoth.GameServer;

/// <summary>The four others who fight the world boss beside the player.</summary>
public sealed class MatchWorldBoss : Rule<MatchWorldBossReq, MatchWorldBossAck>
{
    private const int SkillCount = 6;

    protected override MatchWorldBossAck Answer(Call call, MatchWorldBossReq request)
    {
        var worlds = Call.Table<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.WorldBoss);
        var world = worlds?.FirstOrDefault()?._id ?? 0;
        var ranking = call.Rankings.Of(world);
        var rank = ranking._myRanking?._rank ?? ranking._rankings!.Count;
        var matching = Call.Table<DesignWorldBossMatching>();
        var slots = (matching._data.Find(row => row.minRanking <= rank && rank <= row.maxRanking) ?? matching._lastData)?.slot
            ?? [1, 2, 3, 4];
        var score = ranking._myRanking?._score ?? 1000;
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
