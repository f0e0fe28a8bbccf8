/*
 * Supplies samples of the world map popup, the adventure map, the trial map and the event
 * labyrinth. A sample's Prepare changes the account on the server before the login; then its way
 * presses through the running game, and Then goes on from the screen that this opened. What is set
 * in the running client, such as the world boss ranking, therefore belongs in the way, before the
 * press that opens the screen. The labyrinth is walked on the server in Prepare, and the presses
 * in Then go on from the cell reached there.
 */
namespace Brimoth.Harness;

public sealed class WorldMapSamples : IScreenSamples
{
    public const int LabyrinthId = 1;

    /// <summary>
    /// The "Normal" sample uses this stage twice, as the stage in play and as the measure of the
    /// player's strength, so the two stay in step.
    /// </summary>
    private const int VolcanoStage = 28;
    /// <summary>
    /// Goes into the steps on the server as well as into the node name "Grid/14-4" that Leave
    /// presses.
    /// </summary>
    private const int LastRow = 14;
    private const int StartCell = 3;
    private const int ExitCell = 4;

    /// <summary>
    /// The trial samples are made without Reach, so their Popup stays null and ScreenCheck does not
    /// demand a certain popup. The others are named after their popup's type: World("NormalHard",
    /// ...) gives "World-NormalHard", and an empty state gives just "AdventureMap".
    /// </summary>
    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupWorld>("Normal", OpenWhenStrong) with { Prepare = call => StandAt(call, VolcanoStage) },
        World("NormalBeginner", "List/ScrollView/Grid/2/Button") with { Account = SampleAccount.New, Prepare = Begin },
        World("NormalAhead", "Right", "Road/6") with { Account = SampleAccount.New, Prepare = Begin },
        World("NormalHard", "WorldFilter/2/Button"),
        World("NormalMonsters", "Grid/1/Info") with { Unchecked = ["MapSelect", "List", "StageReward"] },
        World("WorldBossUnranked", "Filter/WorldBoss/Button"),
        Sample.Reach<PopupWorld>("WorldBossRanked", RankAtWorldBoss),
        Sample.Reach<PopupStageMultiRewardSelect>("ByRank", game =>
        {
            // Leaves the world boss tab open with a rank set, which is where the reward button is
            // then pressed.
            RankAtWorldBoss(game);
            game.Press("RewardBtn/On");
        }),
        Sample.Open<PopupAdventureMap>("", map => map.InitPopup(0)) with { Prepare = call => call.ClearStages(AdventureWorld, upTo: 5) },
        Adventure("", AdventureWorld) with { Prepare = call => call.ClearStages(AdventureWorld, upTo: 5) },
        Adventure("Limited", IcicleKeepWorld) with { Prepare = call => call.Purse.Set(AdventureTicket, 0) },
        new("Trials", EnterTrials) { Prepare = call => call.ClearStages(FireTrialWorld, upTo: 3) },
        new("Trials-FirstClear", ReturnFromFirstClear) { Prepare = call => call.ClearStages(IceTrialWorld, upTo: 1) },
        new("Trials-Far", ZoomOut),
        new("Trials-Ready", EnterTrialsStrong),
        Labyrinth("Start"),
        Labyrinth("Walked") with { Prepare = call => WalkUp(call, toRow: 6), Then = StepAside },
        Labyrinth("Reward") with { Prepare = call => PassFloors(call, 3) },
        Labyrinth("Taken") with { Prepare = call => PassFloors(call, 3), Then = game => game.Press("GetBtn", "MailGet/Close") },
        Labyrinth("Leaving") with { Prepare = call => WalkUp(call, LastRow), Then = Leave },
    ];

    /// <summary>Makes that normal stage the one in play.</summary>
    public static void StandAt(Call call, int stageId) => call.Account.Set((int)ClientSave.eType.LastPlayStage, $"{stageId}", call.Now);

    public static void EnterTrials(HeadlessGame game)
    {
        game.Press("Menu/World", "Trial/Trial");
        WaitForTrials(game);
    }

    public static void WaitForTrials(HeadlessGame game)
    {
        // Both conditions must hold, since the director may still be changing scenes when the
        // current one is already the world.
        game.Until(() => game.App.Scenes.Current == SceneNames.World && !SceneDirector.Instance.IsChangeScene(), "the trial map is shown");
        game.Wait(1);
    }

    public static void EnterLabyrinth(HeadlessGame game) => game.Press("EventWorldMap", $"Grid/{LabyrinthId}/Bg");

    /// <summary>Straight on from the start of the floor; the last row holds the exit, one cell to the right.</summary>
    public static void WalkUp(Call call, int toRow)
    {
        var run = LabyrinthRun.Of(call, LabyrinthId);
        // Rows count from 1 and the last is included: toRow 6 steps on 1-3, 2-3 and so on to 6-3,
        // and toRow 0 takes no step.
        for (var row = 1; row <= toRow; row++)
        {
            run.Step(row, StartCell);
        }
    }

    public static void PassFloors(Call call, int count)
    {
        // Each floor takes 14 steps up and one aside to the exit at 14-4, so 3 floors take 45
        // steps. The next round begins at row 1 again, which relies on the exit step having led to
        // a new floor.
        for (var floor = 0; floor < count; floor++)
        {
            WalkUp(call, LastRow);
            LabyrinthRun.Of(call, LabyrinthId).Step(LastRow, ExitCell);
        }
    }

    private static Sample World(string state, params string[] presses) =>
        Sample.Reach<PopupWorld>(state, game => game.Press(["Menu/World", .. presses]));

    private static Sample Adventure(string state, int worldId) =>
        Sample.Reach<PopupAdventureStageInfo>(state, game => game.Press("Menu/World", "Adventure/Adventure", $"WorldRoot/{worldId}"));

    private static Sample Labyrinth(string state) => Sample.Reach<PopupWorldEventLabyrinth>(state, EnterLabyrinth);

    private static void OpenWhenStrong(HeadlessGame game)
    {
        // Comes before the press, so that the map opens with the strength already there.
        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(VolcanoStage)._minBattlePoint);
        game.Press("Menu/World");
    }

    private static void Begin(Call call)
    {
        call.SetLevel(10);
        call.ClearStages(1, upTo: 1);
    }

    private static void RankAtWorldBoss(HeadlessGame game)
    {
        // Set in the client's manager before the tab is opened; "WorldBossUnranked" goes the same
        // way without this line.
        WorldBossManager.Instance.SetMyRanking(new() { _worldId = WorldBossWorld, _totalCount = 1200, _myRanking = new() { _rank = 112 } });
        game.Press("Menu/World", "Filter/WorldBoss/Button");
    }

    private static void ReturnFromFirstClear(HeadlessGame game)
    {
        (Global.Instance._returnStageId, StageManager.Instance._isFirstClear) = (WorldEntry.RequireStage(IceTrialWorld, 1)._id, true);
        // Needs the return stage and the first clear flag set above. That stage is stage 1 of the
        // ice trial, the same one that the sample's Prepare clears.
        BattleReturn.GotoTrialMap();
        // Waits only for the scene itself, not for the end of the scene change as WaitForTrials
        // does, so the frames watched next begin earlier.
        game.Until(() => game.App.Scenes.Current == SceneNames.World, "the trial map is shown");
        game.Watch(0.7f);
    }

    private static void EnterTrialsStrong(HeadlessGame game)
    {
        SampleBattle.Strengthen(WorldEntry.RequireStage(WindTrialWorld, 5)._minBattlePoint);
        EnterTrials(game);
    }

    private static void ZoomOut(HeadlessGame game)
    {
        EnterTrials(game);
        // Works only after EnterTrials, because the zoom component is looked up in the tree of the
        // running scene; if none is found, this throws.
        game.App.Root.GetBelow<PinchZoom3D>()!.UpdateView(90);
    }

    private static void StepAside(HeadlessGame game)
    {
        // The sample's Prepare has walked to 6-3, so this is the next cell in the same row.
        game.Press("Grid/6-4");
        game.Watch(1.5f);
    }

    private static void Leave(HeadlessGame game)
    {
        // Prepare stops at 14-3, one cell short of the exit, so this press is the step out, and
        // "Yes" then confirms it.
        game.Press($"Grid/{LastRow}-{ExitCell}");
        game.Tap("Yes");
        game.Wait(0.3f);
    }
}
