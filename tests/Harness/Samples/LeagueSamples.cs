/*
 * Lists states of the guild league screens, reached by way of GuildSamples.Open and the league
 * button. Member, Later and OnMonday differ in the account they prepare and in how far they move
 * the game's clock. The clock is moved inside the route and before the guild opens, so the screens
 * are built for the new day.
 */
namespace Brimoth.Harness;

/// <summary>The harness begins on a Wednesday.</summary>
public sealed class LeagueSamples : IScreenSamples
{
    private const string Market = "BossPosition/2";
    /// <summary>
    /// Counted from the Wednesday start: Thursday is 1 and Monday is 5. It holds only while the
    /// harness begins on that weekday.
    /// </summary>
    private const int DaysToMonday = 5;

    public IEnumerable<Sample> All =>
    [
        Member<PopupGuildBattleField>(""),
        Member<PopupGuildBattleField>("PreSeason") with { Prepare = static call => call.FoundGuild() },
        Member<PopupGuide>("League", "Help"),
        Member<PopupGuildBattleStart>("Fought", Market),
        Member<PopupGuildBattleStart>("PreSeason", "BossPosition/1") with { Prepare = FoundWithoutPasses },
        Member<PopupGuildBattleStart>("Members", Market, "DetailOpenBtn") with
        {
            Then = static game => game.Watch(0.5f),
            Unchecked = ["Picture", "Best", "GuildScore", "PvPReward", "SweepButton", "StartButton"],
        },
        Member<PopupGuildBattleSweep>("", Market, "SweepButton"),
        Member<PopupGuildBattleRanking>("", "AniRoot/Menu/Ranking"),
        OnMonday<PopupGuildBattleField>(),
        OnMonday<PopupGuildBattleRanking>("AniRoot/Menu/Ranking"),
        Member<PopupGuildBattleRankingTier>("", "Tier/InfoBtn"),
        Member<PopupGuildBattleRankingTier>("Top", "Tier/InfoBtn", "TierSelect/Left", "TierSelect/Left"),
        Member<PopupGuildBattleSchedule>("", "Menu/Schedule", "DaySelect/Right"),
        Later<PopupGuildBattle_RewardGet>(days: 1),
        Later<PopupGuildBattle_LeagueRewardGet>(DaysToMonday),
        Sample.Reach<PopupGuildBossRankingRewardList>("", static game => GuildSamples.Open(game, "RankingBtn", "RewardBtn")) with
        {
            Prepare = JoinAndFight,
        },
    ];

    /// <summary>
    /// Puts the league button in front of the given presses. Its account has already fought; the
    /// PreSeason entries replace that Prepare with a newly founded guild.
    /// </summary>
    private static Sample Member<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => GuildSamples.Open(game, ["GuildBattleBtn", .. presses])) with { Prepare = JoinAndFight };

    private static Sample Later<T>(int days) where T : PopupBase => Sample.Reach<T>("", game =>
    {
        // Must come before Open, since the reward popup is expected for the later date. Nothing
        // presses for it, so the second of watching gives it time to appear.
        game.Now += TimeSpan.FromDays(days);
        GuildSamples.Open(game, "GuildBattleBtn");
        game.Watch(1);
    }) with
    { Prepare = JoinAndFight };

    /// <summary>No day of the week is counted yet.</summary>
    private static Sample OnMonday<T>(params string[] presses) where T : PopupBase => Sample.Reach<T>("Monday", game =>
    {
        // Lands on the same day as Later with DaysToMonday, but this account has only joined a
        // guild and has no score of its own from JoinAndFight.
        game.Now += TimeSpan.FromDays(DaysToMonday);
        GuildSamples.Open(game, ["GuildBattleBtn", .. presses]);
    }) with
    { Prepare = static call => call.JoinGuild() };

    /// <summary>
    /// Two tickets and 23,400 points in area 2, the number that also ends the Market path.
    /// </summary>
    private static void JoinAndFight(Call call)
    {
        call.JoinGuild();
        call.Purse.Set(LeagueTicket, 2);
        call.ScoreInLeague(areaId: 2, score: 23_400);
    }

    /// <summary>
    /// Replaces JoinAndFight, so it founds the guild itself and leaves no score. Zero tickets shows
    /// the start screen with nothing to spend.
    /// </summary>
    private static void FoundWithoutPasses(Call call)
    {
        call.FoundGuild();
        call.Purse.Set(LeagueTicket, 0);
    }
}
