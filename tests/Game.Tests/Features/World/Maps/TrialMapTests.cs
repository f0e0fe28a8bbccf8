/*
 * Checks the map of the trials, which is a scene of its own with a perspective camera and not only
 * a popup. The tests enter it, start trials from its tiles, and look at where the map stands and
 * which marks a tile carries after the way back. Others push raw input for zoom, drag and touch,
 * and then let frames pass before they measure. The last ones cover leaving the map by key or
 * after idle time, and the pay for time away.
 */
using System.Numerics;
using static Brimoth.Harness.WorldMapSamples;

namespace Brimoth.Game.Tests;

public sealed class TrialMapTests
{
    [Fact]
    public void A_won_trial_leads_back_to_its_tile_which_celebrates_and_keeps_the_seal()
    {
        using var game = new HeadlessGame();
        WorldPlay.StrengthenFor(IceTrialWorld, 1);
        EnterTrials(game);
        Assert.True(game.Shows($"{IceTrialWorld}/New") && game.Shows($"{IceTrialWorld}/CanTry"));
        Assert.False(game.Shows($"{IceTrialWorld}/ItemPosition"));
        // On entry the map rests on the fire trial, so the height of that tile is where a focused
        // tile belongs. After the win the ice trial must stand at this height.
        var focus = game.Find($"Root/{FireTrialWorld}").WorldPosition.Y;

        game.Press($"Root/{IceTrialWorld}", "BattleStart", "PassiveOpenRoot/BattleStart");
        game.FightUntil<PopupBattleResultTrial>();
        WaitForTrials(game);

        Assert.Equal(focus, game.Find($"Root/{IceTrialWorld}").WorldPosition.Y, 0.01);
        Assert.True(game.Shows($"{IceTrialWorld}/Effect") && game.Shows($"{IceTrialWorld}/ItemPosition"));
        Assert.False(game.Shows($"{IceTrialWorld}/New"));

        game.Press("BattleExitBtn");
        game.WaitForMain();
        Assert.False(game.IsOpen<PopupWorld>());

        // On another device.
        Option.UpdateTrialNew([]);
        game.LogInAgain();
        EnterTrials(game);
        Assert.True(game.Shows($"{IceTrialWorld}/ItemPosition") && game.Shows($"{FireTrialWorld}/New"));
        Assert.False(game.Shows($"{IceTrialWorld}/New"));
        // The celebration belongs to the return from the win and isn't repeated at a later visit,
        // unlike the seal.
        Assert.False(game.Shows($"{IceTrialWorld}/Effect") || game.Shows($"{IceTrialWorld}/CanTry"));
    }

    /// <summary>It opens to the eye at a level, but lets nobody in before the first world is cleared.</summary>
    [Fact]
    public void A_tower_that_still_waits_for_a_world_says_so_in_the_place_of_its_power()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call => call.ClearStages(1, upTo: 5));
        // Opened directly, without the way through the map, because only the popup's own button
        // and label are checked.
        var tower = game.Open<PopupWorldTrialTowerSelect>(static popup => popup.InitPopup(TrialTowerWorld));
        var world = TableManager.Require<DesignWorld>().Require(TrialTowerWorld);

        Assert.False(game.Shows("StartBtn/On"));
        Assert.Equal(WorldEntry.DescribeOpeningWorld(world), tower.Node.Require<UILabel>("PowerLabel").Text);
    }

    [Fact]
    public void A_trial_that_still_waits_for_a_world_says_so_and_is_not_called_ready()
    {
        // Level and power are both made to suffice, so the world still to be cleared is the one
        // reason left to keep the trial shut.
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.ClearStages(1);
            call.SetLevel(TableManager.Require<DesignWorld>().Require(FireTrialWorld)._openLevel);
        });
        WorldPlay.StrengthenFor(FireTrialWorld, 1);
        EnterTrials(game);
        Assert.False(game.Shows($"{FireTrialWorld}/CanTry"));

        game.Press($"Root/{FireTrialWorld}");
        var world = TableManager.Require<DesignWorld>().Require(FireTrialWorld);
        Assert.Equal(WorldEntry.DescribeOpeningWorld(world), game.Text("StageInfo/BattleStatLimit"));
    }

    [Fact]
    public void A_trial_that_is_given_up_after_a_win_elsewhere_is_not_celebrated()
    {
        using var game = WorldPlay.Start();
        WorldPlay.StrengthenFor(IceTrialWorld, 1);
        game.Open<PopupWorldTrialTowerSelect>(popup => popup.InitPopup(TrialTowerWorld));
        game.Press("StartBtn/On", "BattleStart");
        // Leaves a fresh win behind, which the return from the abandoned trial could be mistaken
        // for.
        game.FightUntil<PopupBattleResultTrialTower>();
        game.WaitForMain();
        game.CloseAll();

        EnterTrials(game);
        game.Press($"Root/{IceTrialWorld}", "BattleStart", "PassiveOpenRoot/BattleStart");
        game.Fights = true;
        // Fighting stops as soon as the trial is under way, so that it can't be won before the
        // exit is pressed.
        game.Until(() => game.Battle is { IsPlaying: true, _designWorld._id: IceTrialWorld }, "the trial begins");
        game.Fights = false;
        game.Press("BattleExitBtn", "Yes");
        WaitForTrials(game);

        Assert.False(game.Shows($"{IceTrialWorld}/Effect"));
    }

    [Fact]
    public void The_wheel_zooms_the_map_and_leaves_it_in_its_place()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);
        var (map, camera) = (game.Find("Stage").Require<UIScrollView>(), game.App.Root.GetBelow<PerspectiveCamera>()!);
        var (place, view) = (map.Node.Position, camera.FieldOfView);

        Zoom(game, notches: 1);
        game.Wait(1);

        // A narrower field of view brings the map closer. The scroll view must keep its position,
        // since the wheel is not meant to scroll it.
        Assert.Equal((place, true), (map.Node.Position, camera.FieldOfView < view));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    [InlineData(-2)]
    public void At_each_zoom_the_map_is_dragged_to_its_first_and_last_trial_and_no_farther(int notches)
    {
        using var game = new HeadlessGame();
        // Enters by hand so that the wheel turns while the map is still gliding to the first
        // trial. The bounds have to hold for a zoom at that moment too.
        game.Press("Menu/World", "Trial/Trial");
        game.Until(
            () => game.App.Scenes.Current == SceneNames.World && !PopupManager.Instance.CheckOpenPopup(),
            "the map, still on its way to the first trial, can be zoomed");
        Zoom(game, notches);
        game.Wait(2);
        var map = game.Find("Stage").Require<UIScrollView>();
        // No offset is needed to bring the content back inside, so the zoom hasn't pushed the map
        // beyond its edge.
        Assert.Equal(default, map.OffsetInside(map.ContentBounds));

        // The pull is far longer than the map can follow, so its limits decide where it stops. A
        // negative value moves the pointer down the frame, from 640 to 2640, and brings the fire
        // trial into the upper part; the opposite pull brings the wind trial to the lower end.
        Pull(-2000);
        Assert.InRange(HeightOf(FireTrialWorld, 200), 200, 450);
        Pull(2000);
        Assert.InRange(HeightOf(WindTrialWorld, -190), 900, 1280);

        void Pull(float by)
        {
            game.App.Input.Push(new InputEvent(InputKind.Down, Position: new(360, 640)));
            game.Step();
            game.App.Input.Push(new InputEvent(InputKind.Move, Position: new(360, 640 - by)));
            game.Step();
            game.App.Input.Push(new InputEvent(InputKind.Up, Position: new(360, 640 - by)));
            game.Wait(2);
        }

        // In the frame, from its top.
        float HeightOf(int worldId, float y)
        {
            var tile = game.Find($"Root/{worldId}");
            return game.App.Cameras.For(tile.Layer).ToFrame(tile.ToWorld(new(0, y, 0))).Y;
        }
    }

    [Fact]
    public void A_press_on_the_map_is_marked_where_it_is()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);
        // Well away from the middle, where a mark placed with the wrong scale or camera could
        // still seem right.
        var place = new Vector2(650, 300);
        game.App.Input.Push(new InputEvent(InputKind.Down, Position: place));
        game.Step();

        var mark = game.Find("Prefab_InputTouch");
        Assert.Equal(0, Vector2.Distance(place, game.App.Cameras.For(mark.Layer).ToFrame(mark.WorldPosition)), 0.1);
    }

    [Fact]
    public void The_map_is_dragged_by_its_tiles_to_the_last_trial()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);

        // The drag begins on a tile, which must scroll the map and not open that trial. The wind
        // trial can only be pressed once it has been brought into view.
        game.Drag($"Root/{IceTrialWorld}", new Vector2(0, 450));
        game.Press($"Root/{WindTrialWorld}");

        Assert.True(game.IsOpen<PopupStageInfo>());
    }

    [Fact]
    public void The_way_back_from_the_last_trial_leaves_it_at_the_foot_of_the_view()
    {
        using var game = new HeadlessGame();
        // Has to be set before the map is entered, as it names the stage the player comes back
        // from.
        Global.Instance._returnStageId = WorldEntry.RequireStage(WindTrialWorld, 1)._id;
        EnterTrials(game);

        // The map ends here and can't scroll this tile up to the usual height, so it stays below
        // the middle, which is y 0.
        Assert.True(game.Find($"Root/{WindTrialWorld}").WorldPosition.Y < 0);
    }

    [Fact]
    public void The_back_key_leads_to_the_stage_without_asking()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);

        game.Back();
        game.WaitForMain();

        Assert.Null(game.Box);
    }

    [Fact]
    public void Five_minutes_without_a_touch_lead_back_once_even_when_the_server_is_slow()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);
        game.Wait(200);
        // The touch starts the five minutes anew: 495 seconds have passed after the next wait, but
        // only 295 since the drag, 5 short of the limit.
        game.Drag($"Root/{FireTrialWorld}", new Vector2(0, 50));
        game.Wait(295);
        Assert.Equal(SceneNames.World, game.App.Scenes.Current);

        var saves = game.Network.Count<WWWClientSave>();
        game.Network.Delay<WWWClientSave>(seconds: 3);
        game.WaitForMain();

        // With the save held up for three seconds, a map that tried to leave again in each frame
        // would send far more than 20.
        Assert.InRange(game.Network.Count<WWWClientSave>() - saves, 0, 20);
    }

    [Fact]
    public void Time_away_from_the_map_is_paid_once_and_leaves_the_player_there()
    {
        using var game = new HeadlessGame();
        EnterTrials(game);
        var gold = game.Count(Gold);

        BeAway(TimeSpan.FromHours(2));
        var paid = game.Count(Gold);
        // A second pause in which no time passes must pay nothing, so the two hours aren't counted
        // again.
        BeAway(TimeSpan.Zero);

        Assert.True(paid > gold);
        Assert.Equal((paid, SceneNames.World), (game.Count(Gold), game.App.Scenes.Current));

        void BeAway(TimeSpan time)
        {
            // The clock is moved between pause and resume, so the game meets the whole span at
            // once on its return and doesn't live through it.
            game.App.Pause();
            game.Now += time;
            game.App.Resume();
            game.Settle();
        }
    }

    /// <summary>
    /// Only queues the wheel event, at the middle of the frame. The caller must let frames pass
    /// before looking, and positive notches zoom in.
    /// </summary>
    private static void Zoom(HeadlessGame game, int notches) =>
        game.App.Input.Push(new InputEvent(InputKind.Wheel, Position: new(360, 640), Amount: notches));
}
