/*
 * Lists samples of the popups that close a fight, and of those for death, openings, level-ups and
 * offline rewards. Ended carries the fights: it opens the way to a stage, enters it, waits until
 * the battle is playing, runs the given ending and then expects the popup. The small methods below
 * are those endings, some of which first make the network refuse or delay its answer. ComeBack
 * serves the offline rewards and moves the clock while the app is paused.
 */
namespace Brimoth.Harness;

public sealed class ResultSamples : IScreenSamples
{
    private const int NormalWorld = 1;
    private const int SecondLineWorld = 6;
    /// <summary>
    /// Handed to Popup for the world boss, whose ending neither wins nor loses: it lets the fight
    /// run until the result shows by itself.
    /// </summary>
    private const int LongestFightSeconds = 150;

    public IEnumerable<Sample> All =>
    [
        Ended<PopupBattleResult>("Boss", BossWorld, Win),
        Ended<PopupBattleResult>("Tower", TowerWorld, Win),
        Ended<PopupBattleResult>("Waves", PatternWorld, game => game.Battle!.GameEndWinEffect()),
        Ended<PopupBattleResult>("Strength", FestivalScarecrowWorld, FightAndLose),
        Ended<PopupBattleResult>("Lost", BossWorld, Lose),
        Ended<PopupBattleResult>("Refused", BossWorld, WinRefused) with { Then = game => game.Back() },
        Ended<PopupBattleEnd>("Waiting", TowerWorld, WinSlowly),
        Ended<PopupBattleResultTrial>("", FireTrialWorld, Win, stage: 5),
        Ended<PopupBattleResultTrialTower>("", TrialTowerWorld, Win),
        Ended<PopupBattleResultWorldBoss>("", WorldBossWorld, static game => game.Popup<PopupBattleResultWorldBoss>(LongestFightSeconds)),
        Ended<PopupBattleDungeonBreakthrough_Success>("", DungeonWorld, Win),
        Ended<PopupBattleDungeonBreakthrough_Fail>("", DungeonWorld, Lose, stage: 3),
        Ended<PopupBattleDungeonBreakthrough_Fail>("FirstFloor", DungeonWorld, Lose),
        Ended<PopupBattleConquestResult_Success>("", NormalWorld, Win),
        Ended<PopupBattleConquestResult_Fail>("", NormalWorld, Lose),
        Ended<PopupBattleResultFieldBoss>("", NormalWorld, BeatFieldBoss, stage: 3),
        Ended<PopupBattleResultFieldBoss>("Treasures", SecondLineWorld, BeatFieldBoss, stage: 6),
        Sample.Reach<PopupDeathNotice>("", Die) with { Then = game => game.Settle() },
        Sample.Open<PopupBattleStatNotice>("", popup => popup.InitPopup(1500)),
        Sample.Open<PopupOpening>("", popup => popup.InitPopup(StageOpenings.Of(8).First())),
        Sample.Open<PopupOpening>("FirstDay", popup => popup.InitPopup(StageOpenings.Of(13).Last())) with { Account = SampleAccount.New },
        Sample.Open<PopupLevelUp>("", popup => popup.InitPopup(9, 12)) with { Then = game => game.Watch(0.8f) },
        Sample.Open<PopupLevelUp>("Bare", popup => popup.InitPopup(1, 2)) with { Then = game => game.Watch(0.8f) },
        Sample.Reach<PopupOfflineReward>("", game => ComeBack(game, hours: 2)),
        Sample.Reach<PopupOfflineReward>("Longest", game => ComeBack(game, hours: 100)),
        Sample.Reach<PopupOfflineReward>("HighestLevel", game => ComeBack(game, hours: 2)) with { Prepare = static call => call.SetHighestLevel() },
        new("OfflineCoins", game => ComeBack(game, hours: 2)) { Then = Collect, Unchecked = ["Fx_GetCash"] },
    ];

    /// <summary>
    /// Starts from a new account, so Prepare must open the way to the same stage that is entered
    /// later. The ending runs only once the battle is playing, because it works on game.Battle.
    /// Popup&lt;T&gt; comes after it, so an ending may itself wait, as WinSlowly does.
    /// </summary>
    private static Sample Ended<T>(string state, int worldId, Action<HeadlessGame> end, int stage = 1) where T : PopupBase =>
        Sample.Reach<T>(state, game =>
        {
            // The rivals with the world boss are as strong as the last power that the server has heard of.
            game.Change(static call => call.Account.Notes._power = 50_000);
            game.EnterStage(StageId(worldId, stage));
            game.Until(() => game.Battle!.IsPlaying, "the fight begins");
            end(game);
            game.Popup<T>();
            game.Watch(1);
        }) with
        {
            Account = SampleAccount.New,
            Prepare = call => call.OpenWayTo(StageId(worldId, stage)),
        };

    private static int StageId(int worldId, int stage) => WorldEntry.RequireStage(worldId, stage)._id;

    private static void Win(HeadlessGame game) => game.Battle!.GameEndPrev(isWin: true);

    private static void Lose(HeadlessGame game) => game.Battle!.GameEndPrev(isWin: false);

    /// <summary>
    /// Lets eight seconds of fighting pass before the loss, so the result is that of a fight that
    /// has really run.
    /// </summary>
    private static void FightAndLose(HeadlessGame game)
    {
        game.Wait(8);
        Lose(game);
    }

    private static void Die(HeadlessGame game)
    {
        game.Battle!.User!.Kill();
        game.Popup<PopupDeathNotice>();
    }

    /// <summary>
    /// The refusal is set before the win, because winning is what sends the request.
    /// </summary>
    private static void WinRefused(HeadlessGame game)
    {
        game.Network.Refuse<WWWFinishBossBattle>();
        Win(game);
    }

    /// <summary>
    /// Holds the answer back for 8 seconds and waits 3 of them. Ended watches one second more, so
    /// PopupBattleEnd is still waiting at about second 4.
    /// </summary>
    private static void WinSlowly(HeadlessGame game)
    {
        game.Network.Delay<WWWBattleStage>(seconds: 8);
        Win(game);
        game.Wait(3);
    }

    /// <summary>
    /// Sends the boss request directly instead of ending the battle. World and stage are read from
    /// the running battle, so the request names the stage that Ended entered.
    /// </summary>
    private static void BeatFieldBoss(HeadlessGame game)
    {
        var stage = game.Battle!._designStage;
        WebConnector.Add<WWWBattleStageBoss>().Send(req => (req._worldId, req._stage) = (stage._worldId, stage._stage));
    }

    /// <summary>
    /// Stops 0.6 seconds after the popup is closed, while the coins are in flight; hence Fx_GetCash
    /// is left unchecked in that sample.
    /// </summary>
    private static void Collect(HeadlessGame game)
    {
        game.Back();
        game.Wait(0.6f);
    }

    /// <summary>
    /// The clock has to move between Pause and Resume, so that the hours count as time away. With
    /// hours: 2 the app resumes two hours after it was paused.
    /// </summary>
    private static void ComeBack(HeadlessGame game, int hours)
    {
        game.App.Pause();
        game.Now += TimeSpan.FromHours(hours);
        game.App.Resume();
        game.Popup<PopupOfflineReward>();
        game.Settle();
    }
}
