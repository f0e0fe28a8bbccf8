namespace Brimoth.Harness;

/// <summary>Gives a sample account a past with the guild's boss and in the league.</summary>
public static class SampleLeague
{
    /// <summary>A fight in an area, reported without being played.</summary>
    public static void ScoreInLeague(this HeadlessGame game, int areaId, double score) =>
        game.Change(call => call.ScoreInLeague(areaId, score));

    /// <inheritdoc cref="ScoreInLeague(HeadlessGame, int, double)"/>
    public static void ScoreInLeague(this Call call, int areaId, double score)
    {
        var worldId = LeagueRules.GetArea(tier: null, areaId).worldId;
        new LeagueBook(call).Record(worldId, score);
        call.Stages.Clear(call.OpenStage(worldId, 1));
    }

    /// <summary>A fight with the guild's boss on an earlier day.</summary>
    public static void ScoreAtGuildBoss(this Call call, int level, double score)
    {
        var fights = call.Account.Get<BossFights>();
        (fights._best, fights._highStage, fights._lastStage) = (score, level, level);
        call.ClearStages(GuildFight.BossWorld._id, upTo: level);
    }
}
