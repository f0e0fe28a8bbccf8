/*
 * Moves the clock of a headless game while the player is away and checks that PopupOfflineReward
 * tells the time and that it is paid once. Minimise shifts the clock between pause and resume, and
 * BeAway builds the other kinds of absence on it or on a new login. ReadGreeting returns the time
 * shown and closes every popup, so a second call finds only what is still waiting. Other tests put
 * a story, a question, the guide's pointer or another scene in the way and expect the reward after
 * it.
 */
namespace Brimoth.Game.Tests;

/// <summary>However the player was away, the time is paid once, up to its cap, and shown.</summary>
public sealed class TimeAwayTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so clock and popups are not carried from
    /// one to the next.
    /// </summary>
    private readonly HeadlessGame _game = new(new HarnessOptions { KeepsNotices = true });

    /// <summary>
    /// Clears what the first login has opened, so a reward popup found later comes from the absence
    /// under test.
    /// </summary>
    public TimeAwayTests() => _game.CloseAll();

    public enum Way { Closed, Killed, Minimised, Suspended, PingComesFirst, AnswerIsLost, DuringABossFight, ClockWasSetBack }

    [Theory]
    [InlineData(Way.Closed, 125, "Away for 2 h 5 min")]
    [InlineData(Way.Killed, 125, "Away for 2 h 5 min")]
    [InlineData(Way.Minimised, 125, "Away for 2 h 5 min")]
    [InlineData(Way.Suspended, 125, "Away for 2 h 5 min")]
    [InlineData(Way.PingComesFirst, 125, "Away for 2 h 5 min")]
    [InlineData(Way.AnswerIsLost, 125, "Away for 2 h 5 min")]
    [InlineData(Way.DuringABossFight, 125, "Away for 2 h 5 min")]
    [InlineData(Way.ClockWasSetBack, 125, "Away for 2 h 5 min")]
    [InlineData(Way.Closed, 5000, "Loot of 24 h, the most there is")]
    [InlineData(Way.Closed, 45, "Away for 45 min")]
    [InlineData(Way.Minimised, 4, null)]
    [InlineData(Way.Closed, -600, null)]
    public void Time_away_is_paid_once(Way way, int minutes, string? shown)
    {
        // 125 minutes read as 2 h 5 min. 5000 would be over 83 hours and are cut to 24. Four
        // minutes are too short to count, and -600 sets the clock ten hours back; for both no
        // popup is expected.
        var gold = _game.Count(Gold);
        BeAway(way, TimeSpan.FromMinutes(minutes));

        Assert.Equal(shown, ReadGreeting());
        var paid = _game.Count(Gold);
        // Popup and payment go together: gold rises exactly when a time was shown.
        Assert.Equal(shown is not null, paid > gold);

        // An empty absence and a new login are two more chances to be paid for the same time. Both
        // must stay silent and leave the gold as it is.
        Minimise(TimeSpan.Zero);
        Assert.Null(ReadGreeting());
        _game.LogInAgain();
        Assert.Null(ReadGreeting());
        Assert.Equal(paid, _game.Count(Gold));
    }

    [Fact]
    public void Setting_the_clock_forward_and_back_pays_those_hours_only_once()
    {
        var hours = TimeSpan.FromHours(3);
        Minimise(hours);
        Assert.NotNull(ReadGreeting());

        // The clock returns to where it started, and the ping tells the server so. The second
        // three hours then cover the same span that has already been paid.
        _game.Now -= hours;
        Ping();
        Minimise(hours);

        Assert.Null(ReadGreeting());
    }

    [Fact]
    public void The_gold_is_counted_up_when_it_is_claimed()
    {
        _game.Change(static call => call.Purse.Set(Gold, 100));
        _game.LogInAgain(TimeSpan.FromHours(2));
        _game.Popup<PopupOfflineReward>();
        // The reward is waiting in the popup, but the label still has to show the old 100. It may
        // rise only after closing, which claims it.
        Assert.Equal("100", ShownGold());

        _game.CloseAll();
        _game.Wait(3);
        Assert.Equal($"{_game.Count(Gold):N0}", ShownGold());

        string ShownGold() => _game.Text("MoneyPosition/Gold");
    }

    [Fact]
    public void Whoever_leaves_the_events_that_greet_him_for_another_screen_is_paid_too()
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, KeepsNotices = true });
        game.LogInAgain(TimeSpan.FromDays(1));
        game.Popup<PopupEvent>();

        // As the info of a reward does, which names the places where it is found.
        GlobalMenu.ChangeScreen(static () => PopupManager.Open<PopupShop>().InitPopup());
        game.Popup<PopupOfflineReward>();
    }

    /// <summary>Whoever left during a story hears it first.</summary>
    [Fact]
    public void The_reward_comes_after_a_story_that_would_hide_it()
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, KeepsNotices = true });
        game.Change(static call =>
        {
            call.ClearStages(1);
            // The stages of world 1 are cleared but the mark that its story was heard is taken
            // away, so the login plays the story.
            call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(static save => save._type == (int)ClientSave.eType.ClearWorldScenario + 1);
        });
        game.LogInAgain(TimeSpan.FromHours(2));
        game.Until(() => ScenarioManager.IsPlaying, "the story begins");
        game.Wait(3);
        Assert.False(game.IsOpen<PopupOfflineReward>());

        game.Press("Skip");
        game.Popup<PopupOfflineReward>();
    }

    [Fact]
    public void Whoever_comes_back_to_an_open_question_answers_it_first()
    {
        PopupManager.Open<PopupNameInput>().InitPopup(isClose: true);
        Minimise(TimeSpan.FromHours(2));
        _game.Wait(3);
        Assert.False(_game.IsOpen<PopupOfflineReward>());

        _game.Press("NameInput/Prefab_PopupBgRoot/Close");
        _game.Popup<PopupOfflineReward>();
    }

    /// <summary>It would lie below the shade, and a press on the pointer would go to a button behind it.</summary>
    [Fact]
    public void Whoever_comes_back_to_the_guides_pointer_follows_it_first()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call => call.ClearStages(1, upTo: 1));
        game.Press("GuideMission/MissionDetail");
        Assert.True(game.IsOpen<PopupGuideTutorial>());
        // The steps of Minimise written out, because that helper moves _game and this test runs a
        // game of its own.
        game.App.Pause();
        game.Now += TimeSpan.FromHours(2);
        game.App.Resume();
        game.Wait(3);
        Assert.False(game.IsOpen<PopupOfflineReward>());

        game.Back();
        game.Popup<PopupOfflineReward>();
    }

    /// <summary>The connection was lost meanwhile. After a login nothing covers the boss's entrance.</summary>
    [Fact]
    public void What_waits_for_the_guides_pointer_comes_in_its_turn_after_a_new_login()
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            KeepsNotices = true,
            Fights = true,
            Prepare = static call =>
            {
                call.OpenWayTo(FieldBossStage);
                // The stored last stage makes the login after the abort start at the field boss,
                // whose entrance must stay uncovered.
                call.Account.Set((int)ClientSave.eType.LastPlayStage, $"{FieldBossStage}", call.Now);
            },
        });
        game.Press("GuideMission/MissionDetail");
        game.App.Pause();
        game.Now += TimeSpan.FromHours(2);
        game.App.Resume();
        SceneDirector.AbortToScene(SceneNames.Title);
        game.Until(static () => MainScene.Current?.GetBattle() is { IsBossDue: true }, "the boss is on his way");
        // The wait also ends when the popup comes too early, so the assertion below reports the
        // real fault and not a timeout.
        game.Until(static () => MainScene.Current!.GetBattle() is { IsBossDue: false } || PopupManager.IsOpen<PopupOfflineReward>(), "he comes");
        Assert.False(game.IsOpen<PopupOfflineReward>());
        game.Popup<PopupOfflineReward>();
    }

    /// <summary>The scene in which it waited for the pointer is gone.</summary>
    [Fact]
    public void Whoever_follows_the_guides_pointer_into_a_fight_is_paid_too()
    {
        PopupManager.Open<PopupGuideTutorial>().Lead(["Prefab_GlobalMenu/BottomBtn/Grid/World"]);
        Minimise(TimeSpan.FromHours(2));
        // Entering the stage replaces the scene in which the reward was held back, so the waiting
        // must not be tied to that scene.
        _game.EnterStage(TableManager.Require<DesignStage>().GetStage(BossWorld, 1)!._id);
        _game.Popup<PopupOfflineReward>();
    }

    [Fact]
    public void Time_away_from_the_map_of_the_trials_is_told_on_the_field()
    {
        Sample.Matching("^WorldMap/Trials$").Single().Open(_game);
        // Two absences, each settled before the next, so two separate times are waiting when he
        // leaves the map.
        foreach (var hours in new[] { 2, 3 })
        {
            Minimise(TimeSpan.FromHours(hours));
            _game.Settle();
        }

        _game.Press("BattleExitBtn");
        _game.WaitForMain();
        // Sorting leaves open which of the two is told first; only that both are told counts.
        Assert.Equal(["Away for 2 h", "Away for 3 h"], new[] { ReadGreeting(), ReadGreeting() }.Order());
    }

    /// <summary>It was paid on the map of the trials. He goes back to the title, and somebody else signs in.</summary>
    [Fact]
    public void Time_away_is_told_to_no_other_account()
    {
        Sample.Matching("^WorldMap/Trials$").Single().Open(_game);
        Minimise(TimeSpan.FromHours(2));
        _game.Settle();
        // Changed before the title is reached, so that the next login is already the other
        // account's.
        Global.LoginID = "another";
        SceneDirector.AbortToScene(SceneNames.Title);
        _game.WaitForMain();
        // Up to 20 rounds of half a second. Other popups are closed, as they could hold the reward
        // back, but the loop stops at the reward itself, or CloseAll would remove the proof.
        for (var i = 0; i < 20 && !_game.IsOpen<PopupOfflineReward>(); i++)
        {
            _game.CloseAll();
            _game.Wait(0.5f);
        }

        Assert.False(_game.IsOpen<PopupOfflineReward>());
    }

    [Fact]
    public void Whoever_goes_away_again_before_he_has_read_of_the_first_time_reads_of_both()
    {
        Minimise(TimeSpan.FromHours(2));
        _game.Popup<PopupOfflineReward>();
        Minimise(TimeSpan.FromHours(3));
        _game.Wait(3);

        // The second absence may not replace the popup that is still open; it has to queue behind
        // it.
        Assert.Equal("Away for 2 h", _game.Text("TimeInfoLabel"));
        _game.Press("OfflineReward/Close");
        Assert.Equal("Away for 3 h", ReadGreeting());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Time_played_is_not_time_away(bool looksAtOtherWindows)
    {
        // Twelve rounds of 50 seconds are ten minutes of play, which would be enough for a
        // greeting if they were taken for absence.
        for (var i = 0; i < 12; i++)
        {
            _game.Wait(50);
            if (looksAtOtherWindows)
            {
                Minimise(TimeSpan.FromSeconds(1));
            }
        }

        Assert.Null(ReadGreeting());
        _game.LogInAgain();

        Assert.Null(ReadGreeting());
    }

    public void Dispose() => _game.Dispose();

    private void BeAway(Way way, TimeSpan time)
    {
        // A closed or killed game comes back through a login and is done. The other ways prepare
        // something and then share the Minimise at the end.
        switch (way)
        {
            case Way.Closed or Way.Killed:
                _game.LogInAgain(time, isKilled: way == Way.Killed);
                return;
            case Way.Suspended:
                // The window learns of a suspension only afterwards, from the gap between two frames.
                _game.Now += time;
                // The clock has already moved, so the final Minimise must add nothing and only
                // pause and resume.
                time = TimeSpan.Zero;
                break;
            case Way.PingComesFirst:
                _game.Now += time;
                // The server hears of the new time before the game asks for the reward, and this
                // must not swallow the hours.
                Ping();
                time = TimeSpan.Zero;
                break;
            case Way.AnswerIsLost:
                _game.Network.LoseAnswer<WWWOfflineReward>();
                break;
            case Way.DuringABossFight:
                _game.EnterStage(TableManager.Require<DesignStage>().GetStage(BossWorld, 1)!._id);
                _game.Fights = false;
                break;
            case Way.ClockWasSetBack:
                // The ping makes the set-back clock known first, so the absence is measured from
                // there and not from a moment 30 days ahead.
                _game.Now -= TimeSpan.FromDays(30);
                Ping();
                break;
        }

        Minimise(time);
    }

    private void Ping() => _game.Succeed(WebConnector.Add<WWWUpdateOfflineRewardTime>());

    private void Minimise(TimeSpan time)
    {
        // The pause has to come before the clock moves and the resume after it, or the time would
        // pass while the game is running.
        _game.App.Pause();
        _game.Now += time;
        _game.App.Resume();
    }

    /// <summary>The time in the offline reward popup, which is closed then; null when none comes.</summary>
    private string? ReadGreeting()
    {
        _game.Wait(2);
        _game.Settle();
        var time = _game.IsOpen<PopupOfflineReward>() ? _game.Text("TimeInfoLabel") : null;
        // Closes everything, also when no reward was found, so that a reward still queued can show
        // itself at the next call.
        _game.CloseAll();
        return time;
    }
}
