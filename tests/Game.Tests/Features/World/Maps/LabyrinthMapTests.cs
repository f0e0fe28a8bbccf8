/*
 * Plays the labyrinth map in a headless game and checks what a step costs, what it gives and what
 * remains of it. Tests that start further up prepare the account with WalkUp or PassFloors before
 * the map is entered, then press tiles and compare the screen with the purse. Tiles are named
 * row-column: 0-3 is the start of a floor, and 14-4 is the exit. Where progress must last, the
 * test logs in again and enters the map a second time.
 */
using static Brimoth.Harness.WorldMapSamples;

namespace Brimoth.Game.Tests;

public sealed class LabyrinthMapTests
{
    private const int LeaveFloorText = 46178;

    [Fact]
    public void A_step_beside_the_path_is_paid_once_and_walking_on_the_path_is_free()
    {
        using var game = new HeadlessGame();
        var steps = game.Count(LabyrinthSteps);
        EnterLabyrinth(game);
        Assert.Equal(["1-3", "0-2", "0-4"], Hints(game));

        // 1-4 touches the start only at a corner, so the press must leave the hero where he is.
        game.Press("Grid/1-4");
        AssertStandsOn(game, "0-3");

        // The move request is repeated here, yet the step may be charged once.
        game.Network.Repeat<WWWEventMoveLabyrinth>();
        game.Press("Grid/1-3");
        AssertStandsOn(game, "1-3");
        Assert.Empty(Hints(game));

        // 0-4 is new and lies beside the path at 0-3, so it costs a step, while 1-3 was paid
        // before. Three moves thus cost two steps.
        game.Press("Grid/0-4", "Grid/1-3");
        AssertStandsOn(game, "1-3");
        Assert.Equal(steps - 2, game.Count(LabyrinthSteps));

        game.LogInAgain();
        EnterLabyrinth(game);
        // The hero returns to 0-4, the tile paid for last, and not to 1-3, where he walked for
        // free afterwards.
        AssertStandsOn(game, "0-4");
        Assert.True(game.Shows("1-3/OnTile"));
    }

    [Fact]
    public void The_exit_asks_first_and_leads_to_the_start_of_the_next_floor()
    {
        using var game = new HeadlessGame(prepare: call => WalkUp(call, toRow: 14));
        EnterLabyrinth(game);
        game.Press("Grid/14-4");
        Assert.Equal(Texts.Get(LeaveFloorText), game.Box);
        // Backing out of the question counts as a no: the hero stays on 14-3, beside the exit.
        game.Back();
        AssertStandsOn(game, "14-3");

        game.Press("Grid/14-4", "Yes");
        game.Wait(1);

        AssertOnSecondFloor();
        game.Press("Grid/1-3");
        Assert.True(game.Shows("1-3/OnTile"));
        // Stepping back onto the start tile must not lead down to the floor before.
        game.Press("Grid/0-3");
        AssertOnSecondFloor();

        game.LogInAgain();
        EnterLabyrinth(game);
        Assert.Contains(Texts.Format(Texts.LabyrinthFloor, 2), game.Text("AniRoot/TitleLabel"));

        void AssertOnSecondFloor()
        {
            Assert.Contains(Texts.Format(Texts.LabyrinthFloor, 2), game.Text("AniRoot/TitleLabel"));
            AssertStandsOn(game, "0-3");
        }
    }

    /// <summary>
    /// The walk ends one row below the tested cell, so a single press reaches it. The gain is net
    /// of the price of the step: the two reward cells show the bare -1, while the Ap cell ends 4
    /// above the old count.
    /// </summary>
    [Theory]
    [InlineData(8, "Ap", false, 4)]
    [InlineData(9, "Treasure", true, -1)]
    [InlineData(10, "Item", true, -1)]
    public void A_cell_gives_what_it_showed(int row, string mark, bool hasReward, int stepsGained)
    {
        using var game = new HeadlessGame(prepare: call => WalkUp(call, row - 1));
        var steps = game.Count(LabyrinthSteps);
        EnterLabyrinth(game);
        Assert.True(game.Shows($"{row}-3/OffTile/{mark}"));

        game.Press($"Grid/{row}-3");

        Assert.Equal((hasReward, steps + stepsGained), (game.IsOpen<PopupMailGet>(), game.Count(LabyrinthSteps)));
        Assert.False(game.Shows($"{row}-3/OffTile"));
    }

    /// <summary>
    /// With 0 steps the move can't be paid. With 5 it could be, but the server refuses it. Both
    /// must end with a message, no waiting popup left open and the count as it was.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_step_that_is_unpaid_or_refused_changes_nothing_and_says_so(int steps)
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(LabyrinthSteps, steps));
        EnterLabyrinth(game);
        game.Network.Refuse<WWWEventMoveLabyrinth>();

        game.Press("Grid/1-3");

        Assert.NotNull(game.Box);
        Assert.False(game.IsOpen<PopupWait>() || game.Shows("1-3/OnTile"));
        Assert.Equal(steps, game.Count(LabyrinthSteps));
    }

    [Fact]
    public void The_main_prize_lights_the_mailbox_at_once()
    {
        using var game = new HeadlessGame(prepare: static call => WalkUp(call, toRow: 9));
        EnterLabyrinth(game);
        var mailbox = StorageManager.Instance.GetStorage(Storage.eType.NormalStorage);
        var last = mailbox.GetLastIndex();

        game.Press("Grid/10-3");

        Assert.True(mailbox.GetLastIndex() > last);
    }

    [Fact]
    public void The_reward_for_the_way_is_due_with_the_third_exit_and_is_taken_once()
    {
        // Two floors are passed already, so the exit pressed below is the third.
        using var game = new HeadlessGame(prepare: call =>
        {
            PassFloors(call, 2);
            WalkUp(call, toRow: 14);
        });
        EnterLabyrinth(game);
        Assert.False(game.Shows("GetBtn"));

        game.Press("Grid/14-4", "Yes", "GetBtn");
        Assert.True(game.IsOpen<PopupMailGet>());

        game.LogInAgain();
        EnterLabyrinth(game);
        Assert.True(game.Shows("AfterClear"));
        Assert.False(game.Shows("GetBtn"));
    }

    [Theory]
    [InlineData(true, "1-4")]
    [InlineData(false, "0-3")]
    public void Only_developers_walk_with_the_arrow_keys(bool isDev, string reached)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = isDev });
        EnterLabyrinth(game);

        // Down from row 0 leads nowhere, Up goes to 1-3 and Right to 1-4. The later Left falls
        // while the reward popup is open and must be ignored, or the developer would end on 1-3.
        Walk(Key.Down, Key.Up, Key.Right);
        game.Press("RewardInfo");
        Walk(Key.Left);
        game.Back();

        AssertStandsOn(game, reached);

        void Walk(params Key[] keys)
        {
            foreach (var key in keys)
            {
                game.Driver.Press(key);
                game.Settle();
            }
        }
    }

    /// <summary>
    /// Names come in the order of the grid's children, which puts row 1 before row 0; the expected
    /// list in the first test relies on that.
    /// </summary>
    private static IEnumerable<string> Hints(HeadlessGame game) =>
        game.Find("Map/Grid").Children.Where(tile => tile.Require("MoveTile").ActiveSelf).Select(tile => tile.Name);

    private static void AssertStandsOn(HeadlessGame game, string tile) => Assert.Equal(
        0, System.Numerics.Vector3.Distance(game.Find($"Grid/{tile}").WorldPosition, game.Find("Map/CharacterIcon").WorldPosition), 0.001);
}
