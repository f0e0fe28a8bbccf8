/*
 * Checks the map of the normal worlds together with the battle behind it: moving between stages,
 * the marks on tiles, arrows and tabs, the auto advance and the road sign on the main screen. A
 * test sets cleared stages while the account is prepared and power once the game runs, since the
 * two together decide what is open and what is worth trying. It then presses through the map and
 * reads both the view and StageManager or game.Battle. Stage ids run on through the worlds: 6 is
 * 1-6, 7 is 2-1 and 8 is 2-2.
 */
namespace Brimoth.Game.Tests;

public sealed class NormalWorldViewTests
{
    private const string Sign = "GuideMission/RoadSign";

    [Fact]
    public void The_fight_moves_to_the_chosen_stage_and_stays_there()
    {
        using var game = new HeadlessGame();
        WorldPlay.StrengthenFor(2, 2);

        game.Press("Menu/World", "Right", "Road/2", "Move");
        game.WaitForMain();
        var battle = game.Battle!;
        Assert.Equal(8, battle._designStage._id);

        game.Press("Menu/World");
        // Reopened, the map marks 8 as the place of the battle but already selects 9, the stage to
        // try next.
        Assert.True(game.Shows("Grid/8/State/NowHere") && game.Shows("Grid/9/Select") && game.Shows("Road/2/NowHere"));
        game.Press("Road/2");
        // The hero is there already, so selecting his own stage offers no buttons.
        Assert.False(game.Shows("Normal/Buttons"));

        game.LogInAgain();
        Assert.Equal(8, game.Battle!._designStage._id);
    }

    /// <summary>
    /// Three stages are cleared. Stage 4 is therefore next in line and only power is lacking, while
    /// 5 and 6 are closed whatever the power. The last stage played stays 1 in each case, so a
    /// refused press moves nothing.
    /// </summary>
    [Theory]
    [InlineData(4, "ConquestStart", Texts.TooWeak)]
    [InlineData(5, "ConquestStart", Texts.StageClosed)]
    [InlineData(6, "Move", Texts.StageClosed)]
    public void A_stage_out_of_reach_says_why(int stage, string button, int toast)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => ClearFirstStages(call, 3));

        game.Press("Menu/World", $"Grid/{stage}/Button", button);

        Assert.True(game.Shows($"Grid/{stage}/State/NotOpen"));
        Assert.Equal([Texts.Get(toast)], game.Toasts);
        Assert.Equal(1, StageManager.Instance.GetLastPlayStage());
    }

    [Fact]
    public void The_arrow_to_the_next_region_is_marked_once_the_hero_is_strong_enough_for_it()
    {
        // All six stages of the first world are cleared, so the arrow appears. Its mark needs
        // power for 2-1 as well, which the hero gets only further down.
        using var game = new HeadlessGame(SampleAccount.New, call => ClearFirstStages(call, 6));
        game.Press("Menu/World");
        Assert.True(game.Shows("MapSelect/Right"));
        Assert.False(game.Shows("MapSelect/Right/New"));

        game.CloseAll();
        WorldPlay.StrengthenFor(2, 1);
        game.Press("Menu/World");
        Assert.True(game.Shows("MapSelect/Right/New"));
    }

    [Fact]
    public void The_arrows_keep_to_their_line_and_each_line_remembers_its_stage()
    {
        using var game = new HeadlessGame();
        // Counting six stages to a world, 31 is 6-1 and 37 is 7-1. The second line begins with
        // world 6, which is why it has no arrow to the left there.
        WorldPlay.StrengthenFor(6, 1);
        game.Press("Menu/World");
        Assert.False(game.Shows("MapSelect/Left") || game.Shows("WorldFilter/3"));
        Assert.True(game.Shows("WorldFilter/2/Off/New"));

        game.Press("WorldFilter/2/Button");
        Assert.False(game.Shows("MapSelect/Left"));
        game.Press("Right");
        Assert.True(game.Shows("Grid/37/Select"));
        Assert.False(game.Shows("MapSelect/Right"));

        game.Press("Left", "ConquestStart");
        game.WaitForMain();
        game.Press("Menu/World");
        // Each tab shows its own place: 31 on the second line, where he has just gone, and still 1
        // on the first. Having been played, the second line also loses its mark.
        Assert.True(game.Shows("Grid/31/State/NowHere"));
        game.Press("WorldFilter/1/Button");
        Assert.True(game.Shows("Grid/1/State/NowHere"));
        Assert.False(game.Shows("WorldFilter/2/Off/New"));
    }

    [Fact]
    public void Going_on_by_itself_is_offered_where_a_win_is_due_and_holds_for_the_move()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => ClearFirstStages(call, 3));
        WorldPlay.StrengthenFor(1, 4);
        game.Press("Menu/World");
        Assert.False(game.Shows("Normal/AutoNextStage"));

        // Its boss is beaten, but the first rewards are not taken.
        game.Press("Road/3");
        Assert.True(game.Shows("Normal/AutoNextStage") && game.Shows("Grid/3/Reward"));

        game.Press("Road/4", "Normal/AutoNextStage");
        Assert.Equal(("Traits", "Passive skills"), (game.Text("Grid/4/OpeningLine"), game.Text("Grid/6/OpeningLine")));
        game.Press("ConquestStart");
        game.WaitForMain();
        // The pair is armed and checked, in the order of the arguments of SetAutoNextStage. Both
        // must survive the move from the map into the battle.
        Assert.Equal((true, true), StageManager.Instance.GetAutoNextStage(game.Battle!._designWorld));
    }

    [Fact]
    public void The_sign_leads_to_more_power_and_once_that_suffices_on_to_the_next_stage()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => ClearFirstStages(call, 4));
        // The last stage played is set as well as cleared, so that the hero stands on 4 with 5
        // open before him but beyond his power.
        StageManager.Instance.SetLastPlayStage(4);
        game.EnterStage(4);
        game.WaitForMain();
        game.Press("Menu/World");
        Assert.True(game.Shows("Grid/4/Select"));
        game.CloseAll();
        // Gives the sign on the main screen time to follow the change; the same wait comes after
        // the hero is strengthened.
        game.Wait(2);
        Assert.False(game.Shows("BottomBtn/Grid/AutoNextStage"));
        Assert.StartsWith("Stage 1-5 needs", game.Text($"{Sign}/Label"), StringComparison.Ordinal);
        game.Press(Sign);
        Assert.Equal("Gain power for stage 1-5", game.Text("Hint/Goal"));
        game.Back();

        WorldPlay.StrengthenFor(1, 5);
        game.Wait(2);
        Assert.Equal("1-5 is open: go on", game.Text($"{Sign}/Label"));
        Assert.False(game.Shows("AutoNextStage/Off/New"));
        game.Press("Menu/World");
        Assert.True(game.Shows("Grid/5/Select"));
        game.CloseAll();

        // While the battle record is open the sign gives way, and the mark on the auto-advance
        // button stands in for it. The second press closes the record and brings the sign back.
        game.Press("BattleRecord/RecordBtn");
        Assert.Equal((false, true), (game.Shows(Sign), game.Shows("AutoNextStage/Off/New")));
        game.Press("BattleRecord/RecordBtn");

        game.Press(Sign);
        // One press on the sign both starts stage 5 and switches the auto advance on, after which
        // the sign has nothing left to say.
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._id: 5 }, "he moves on", seconds: 10);
        Assert.Equal((true, false), (game.Shows("AutoNextStage/On"), game.Shows(Sign)));
        Assert.Empty(game.Toasts);
    }

    /// <summary>He falls back behind the last stage of a world, which is won.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_loss_the_sign_says_what_would_help_but_not_while_he_tries_again(bool isByTime)
    {
        using var game = SampleBattle.Start(7, prepare: call =>
        {
            ClearFirstStages(call, 6);
            call.Account.Get<GetStageAck>()._listReward = [new() { _stageId = 3 }, new() { _stageId = 6 }];
        });
        // The fall back to an earlier stage depends on the auto advance being armed and checked,
        // so it is set here and not left to the defaults.
        StageManager.Instance.SetAutoNextStage(game.Battle!._designWorld, isArmed: true, isChecked: true);
        game.Press("Skill/Auto");
        var hero = game.Battle!.User!;
        if (isByTime)
        {
            // Immortal and disabled, the hero can neither die nor win, so the battle can only end
            // when its time is up. The wait of 120 seconds for the result leaves room for that.
            hero.MakeImmortal();
            hero.Enabled = false;
        }
        else
        {
            hero.Kill();
        }

        game.Popup<PopupBattleConquestResult_Fail>(seconds: 120);
        game.Back();
        // From 7 he lands on 5 and not on 6, because the step back passes over the last stage of a
        // world. The auto advance is off afterwards, so he doesn't run straight into the same
        // loss.
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._id: 5 }, "he falls back", seconds: 10);
        game.Wait(2);

        Assert.True(game.Shows("AutoNextStage/Off"));
        Assert.StartsWith("You lost at 2-1: ", game.Text($"{Sign}/Label"), StringComparison.Ordinal);
        Assert.False(game.Shows($"{Sign}/Icon/Barred"));

        // Entering the lost stage again is the new try, and the advice has to go while it lasts.
        game.EnterStage(7);
        game.WaitForMain();
        game.Wait(2);
        Assert.False(game.Shows(Sign));
    }

    /// <summary>He comes back to life beside him.</summary>
    [Fact]
    public void Who_falls_to_a_boss_of_the_road_reads_what_would_help()
    {
        using var game = SampleBattle.Start(6, prepare: static call => ClearFirstStages(call, 5));
        game.Press("Skill/Auto");
        game.Wait(2);
        Assert.False(game.Shows(Sign));

        // No result popup is awaited here, unlike after the lost conquest above: the sign itself
        // is the answer to this loss.
        game.Battle!.User!.Kill();
        game.Until(() => game.Shows(Sign), "the sign is up", seconds: 20);

        Assert.StartsWith("You lost at 1-6: ", game.Text($"{Sign}/Label"), StringComparison.Ordinal);
    }

    [Fact]
    public void From_an_event_world_the_stage_played_last_is_a_real_move()
    {
        using var game = new HeadlessGame();
        // The battle now runs in another world, while the last normal stage is still 1. The map
        // must not take stage 1 for the place where he already is, or Move would do nothing.
        game.EnterStage(FestivalStage);
        game.WaitForMain();

        game.Press("Menu/World", "Move");
        game.WaitForMain();

        Assert.Equal(1, game.Battle!._designStage._id);
    }

    [Fact]
    public void The_back_key_closes_the_monsters_before_the_map()
    {
        using var game = new HeadlessGame();
        game.Press("Menu/World", "Grid/1/Info");

        game.Back();
        Assert.True(game.IsOpen<PopupWorld>() && !game.Shows("StageDetailInfo"));
        game.Back();
        Assert.False(game.IsOpen<PopupWorld>());
    }

    [Fact]
    public void A_win_behind_the_map_unlocks_the_next_stage_and_keeps_the_auto_advance()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        WorldPlay.StrengthenFor(1, 3);
        game.Press("Menu/World");
        Assert.True(game.Shows("Grid/2/State/NotOpen"));

        // The map stays open while the battle behind it is won, so the tiles have to change
        // without being opened again.
        game.Fights = true;
        game.Until(() => StageManager.Instance.IsClearStage(1), "the first stage is won", seconds: 120);

        Assert.True(game.Shows("Grid/2/State/Ahead") && game.Shows("Road/1/Clear"));
        // The test never sets the auto advance, so this is the state the win has to leave
        // untouched.
        Assert.Equal((true, true), StageManager.Instance.GetAutoNextStage(game.Battle!._designWorld));
    }

    [Fact]
    public void Auto_advance_that_is_switched_on_at_the_map_leads_on_but_a_return_to_a_cleared_stage_is_meant()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(3)) { Fights = true };
        SampleBattle.Strengthen(2000);
        // Switched off first, so that the press on the map below is what turns it on.
        StageManager.Instance.ClearNormalAutoNextStage();
        game.Press("Menu/World", "Grid/3/Button", "Normal/AutoNextStage");
        game.Back();
        // Stage 3 was merely selected when the switch was pressed. The advance still goes from the
        // stage being fought, 1, to 2.
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._id: 2 }, "he moves on from the first stage", seconds: 10);
        game.WaitForMain();

        game.Press("Menu/World", "Grid/1/Button", "Buttons/Move");
        game.WaitForMain();
        // Ten seconds is also the limit within which the advance above had to happen, so a wrong
        // move would show by now.
        game.Wait(10);
        Assert.Equal(1, game.Battle!._designStage._id);
    }

    [Fact]
    public void A_line_that_opens_behind_the_map_gets_its_tab()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("Menu/World");
        Assert.False(game.Shows("WorldFilter/2"));

        // The win is written straight into StageManager without a battle, so the open popup has to
        // be told by hand. 5-6 is the last stage before world 6, where the second line begins.
        StageManager.Instance.SetStage(new() { _worldId = 5, _stage = 6, _playCount = 1 }, contentsFunctionDataUpdate: false);
        game.Popup<PopupWorld>().UpdateStageClear();

        Assert.True(game.Shows("WorldFilter/2/Off/New"));
    }

    /// <summary>
    /// Clears stages 1 to count of the first world, count included, so that count + 1 is the next
    /// to try. With 6 the whole world is done.
    /// </summary>
    private static void ClearFirstStages(Call call, int count)
    {
        call.SetLevel(10);
        call.ClearStages(1, count);
    }
}
