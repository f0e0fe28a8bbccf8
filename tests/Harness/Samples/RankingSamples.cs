/*
 * Lists samples of the ranking popup, its reward list, the weekly reward popup and the notice. In
 * and the weekly samples record stage scores in Prepare, then Open walks through the top menu and
 * presses whatever buttons follow. Tab builds the path of a world's filter button, so samples name
 * worlds rather than paths.
 */
namespace Brimoth.Harness;

public sealed class RankingSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        In<PopupRanking>("WorldBoss"),
        In<PopupRanking>("Boss", Tab(BossWorld)),
        In<PopupRanking>("Tower") with { Then = ChooseTower },
        In<PopupRanking>("Waiting") with { Then = AskSlowly },
        In<PopupRankingRewardList>("", Tab(BossWorld), "RewardButton"),
        In<PopupRankingRewardList>("WorldBoss", "RewardButton"),
        Sample.Reach<PopupRankingRewardGetAll>("", ComeBackNextWeek) with { Prepare = Score },
        Sample.Reach<PopupRankingRewardGetAll>("All", ComeBackNextWeek) with { Prepare = ScoreEverywhere },
        Sample.Open<PopupRankingNotice>("", popup => popup.InitPopup(BossWorld, 37, 12)),
    ];

    public static string Tab(int worldId) => $"TowerSelect/Filter/{worldId}/Button";

    public static void Open(HeadlessGame game, params string[] presses) => game.Press(["TopMenu/Menu", "Grid/Ranking", .. presses]);

    public static void Score(Call call)
    {
        call.Account.Notes._power = 600;
        foreach (var worldId in (int[])[WorldBossWorld, BossWorld])
        {
            call.Rankings.Record(Call.Table<DesignStage>().GetStage(worldId, 1)!, 48_000);
        }
    }

    /// <summary>
    /// Drags the filter 380 to the left, holding it by the boss tab, before it presses the tower
    /// tab further along.
    /// </summary>
    public static void ChooseTower(HeadlessGame game)
    {
        game.Drag(Tab(BossWorld), new(-380, 0));
        game.Press(Tab(TowerWorld));
    }

    private static void ScoreEverywhere(Call call)
    {
        foreach (var world in Call.Table<DesignWorld>()._data.Where(static world => world._rankingGroup > 0))
        {
            call.Rankings.Record(Call.Table<DesignStage>().GetStage(world._id, 1)!, 48_000);
        }
    }

    private static Sample In<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, presses)) with { Prepare = Score };

    /// <summary>
    /// The delay has to be set before the tap that sends the request. After 0.3 of the 5 seconds
    /// the answer is still due, so the popup is caught waiting.
    /// </summary>
    private static void AskSlowly(HeadlessGame game)
    {
        game.Network.Delay<WWWGetBossRanking>(seconds: 5);
        game.Tap(Tab(BossWorld));
        game.Wait(0.3f);
    }

    /// <summary>
    /// Scores recorded in Prepare belong to the week before this login, and the ranking is opened
    /// only after the seven days have passed.
    /// </summary>
    private static void ComeBackNextWeek(HeadlessGame game)
    {
        game.LogInAgain(away: TimeSpan.FromDays(7));
        Open(game);
    }
}
