/*
 * Plays the guild boss in a headless game: fights, sweeps, the choice of a level, the daily reward
 * and the ranking, each checked against tickets and purse. Open prepares a guild member with a
 * given number of tickets, with or without a record at level 3, and leaves the boss's screen open.
 * After a fight ReturnToBoss leads from the result back to that screen. Changes to strength or to
 * the server's data made after Open reach the screen only when it is opened or fetched again.
 */
using STATE = Brimoth.WWWData.STATE;

namespace Brimoth.Game.Tests;

public sealed class GuildBossTests
{
    private const int DefenceTooLowText = 46133;

    [Fact]
    public void A_fight_takes_a_ticket_earns_a_rank_and_pays_the_daily_reward_once()
    {
        using var game = Open(tickets: 2, fought: false);
        Assert.Equal("-", game.Text("MyRanking/RankingLabel"));
        Assert.False(game.Shows("SweepButton"));
        var gold = game.Count(Gold);

        GuildBossSamples.Fight(game);
        var score = game.Text("Score/PointLabel");
        Assert.Equal(1, game.Count(GuildBossTicket));
        Assert.True(game.Count(Gold) > gold);
        ReturnToBoss(game);
        // The other guilds' scores decide the exact place, so only a range is required.
        Assert.InRange(int.Parse(game.Text("MyRanking/RankingLabel"), System.Globalization.CultureInfo.InvariantCulture), 20, 25);
        Assert.Equal(score, game.Text("MyRanking/PointLabel"));
        var gems = game.Count(Gems);
        game.Network.Repeat<WWWReceiveGuildBossDailyReward>();
        game.Press("RewardButton/On");
        game.Back();
        // The reward is 40 gems. The repeated request must not pay it twice.
        Assert.Equal(gems + 40, game.Count(Gems));
        Assert.True(game.Shows("RewardButton/Off"));

        game.LogInAgain();
        GuildSamples.Open(game, "DungeonBtn");
        Assert.Equal(score, game.Text("MyRanking/PointLabel"));
        Assert.True(game.Shows("RewardButton/Off"));

        game.LogInAgain(away: TimeSpan.FromDays(1));
        game.CloseAll();
        GuildSamples.Open(game, "DungeonBtn");
        // The reward belongs to the day of a fight. A day later the button is dark until the sweep
        // below counts as that day's fight.
        Assert.True(game.Shows("RewardButton/Off"));
        game.Press("SweepButton", "SweepBtn");
        game.Back();
        Assert.True(game.Shows("RewardButton/On"));
    }

    [Fact]
    public void The_daily_reward_that_nobody_claimed_comes_by_mail()
    {
        // Marks today as fought without claiming the reward. It runs after the score has been set
        // in Open, so this date is the one that stays.
        using var game = Open(tickets: 2, prepare: static call => call.Account.Get<BossFights>()._fought = call.Now);
        game.LogInAgain(away: TimeSpan.FromDays(1));
        game.LogInAgain(away: TimeSpan.FromDays(1));

        // Two days pass, but the exact list holds a single reward: the second day, without a
        // fight, must add no mail.
        Assert.Equal([(Gems, 20), (RedStone, 2)], game.OnServer(static call => call.Account.Mails.All
            .Where(static mail => mail._mailBoxId == 44).Select(static mail => (mail._itemId, mail._count)).ToList()));
    }

    [Fact]
    public void A_fight_without_a_score_lights_no_reward()
    {
        using var game = Open(tickets: 1, fought: false);
        game.EnterStage(GuildBossStage);
        // The battle can be broken off only once it is running; ending it at once leaves no score.
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        game.Battle!.GameEndPrev(isWin: false);
        game.Popup<PopupBattleResultGuildBoss>();
        ReturnToBoss(game);
        Assert.True(game.Shows("RewardButton/Off"));
    }

    [Fact]
    public void The_last_level_is_offered_and_too_little_defence_bars_it()
    {
        using var game = Open(tickets: 1);
        // Level 3 comes from the record that Open writes when fought is true.
        Assert.EndsWith("level 3", game.Text("StageSelect/Label"));

        game.Press("StartButton/On");

        Assert.Equal([Texts.Get(DefenceTooLowText)], game.Toasts);
        Assert.False(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    [Fact]
    public void Whoever_has_chosen_no_level_begins_at_the_highest_that_he_can_stand()
    {
        using var game = Open(tickets: 1, fought: false);
        game.CloseAll();
        // Done while the screen is closed, because the level is chosen when it opens. The missing
        // arrow to the right then shows that the highest level is selected.
        SampleBattle.Strengthen(1e9);
        GuildSamples.Open(game, "DungeonBtn");
        Assert.False(game.Shows("StageSelect/Right"));

        game.Press("StartButton/On");
        Assert.True(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    [Fact]
    public void A_higher_level_that_has_opened_since_the_last_fight_is_named_beside_the_sweep_and_chosen_with_a_press()
    {
        using var game = Open(tickets: 1);
        Assert.False(game.Shows("SweepButton/Higher") || game.Shows("RightInfo/Higher"));
        game.CloseAll();
        SampleBattle.Strengthen(1e9);
        GuildSamples.Open(game, "DungeonBtn");
        // Greater strength alone doesn't move the choice away from the level last fought; the
        // higher one is only offered.
        Assert.EndsWith("level 3", game.Text("StageSelect/Label"));
        Assert.Equal("Level 20 is open", game.Text("SweepButton/Higher"));

        game.Press("RightInfo/Higher");

        Assert.EndsWith("level 20", game.Text("StageSelect/Label"));
        // Choosing the level uses up the hint beside it. The hint at the sweep stays, because the
        // record is still the one of level 3.
        Assert.Equal((false, true), (game.Shows("RightInfo/Higher"), game.Shows("SweepButton/Higher")));
    }

    [Fact]
    public void Without_a_ticket_one_ad_a_day_pays_the_fight()
    {
        using var game = Open(tickets: 0, fought: false);
        game.Tap("StartButton/Ads");
        game.WatchAd();
        game.Press("BattleStart");
        // The fight runs by itself only while this is set, so it is switched off again before the
        // screen is used.
        game.Fights = true;
        game.Popup<PopupBattleResultGuildBoss>(seconds: 90);
        Assert.True(game.Shows("Score/PointLabel"));
        game.Fights = false;
        ReturnToBoss(game);
        // The day's ad is spent and there is no ticket, so the button can only say what is
        // missing.
        game.Press("StartButton/Off");
        Assert.Contains(Texts.Get(Texts.NotEnough), game.Toasts);
    }

    [Fact]
    public void Who_has_bought_ad_removal_sweeps_once_more_than_he_pays()
    {
        using var game = Open(tickets: 3, prepare: static call => call.RemoveAds());
        game.Press("SweepButton");
        Assert.Equal("x3 + 1 free", game.Text("CountLabel"));

        game.Network.LoseAnswer<WWWFinishGuildBossSweep>();
        game.Press("SweepBtn");

        var sweep = game.Network.Sent<FinishGuildBossSweepReq>()[0];
        // Three tickets and the free sweep make 4 at the recorded level 3. The first request is
        // the one examined, as the lost answer may bring another.
        Assert.Equal((3, 4, true), (sweep.Stage, sweep.Count, sweep._isAds));
        Assert.Equal(0, game.Count(GuildBossTicket));
        Assert.True(game.IsOpen<PopupMailGetAll>());
    }

    [Fact]
    public void A_sweep_without_a_record_is_explained_and_the_screen_is_fetched_again()
    {
        using var game = Open(tickets: 1);
        // Changed on the server after the screen was opened, so the client still offers a sweep
        // that the server must refuse.
        game.Change(static call => call.ScoreAtGuildBoss(level: 0, score: 0));

        game.Press("SweepButton", "SweepBtn");
        Assert.Equal(Texts.Get(Texts.OutOfDate), game.Box);
        game.Back();

        Assert.False(game.IsOpen<PopupGuildBossSweep>());
        Assert.False(game.Shows("SweepButton"));
        Assert.Equal(1, game.Count(GuildBossTicket));
    }

    [Fact]
    public void A_fight_that_the_server_refuses_shows_no_score_and_costs_nothing()
    {
        using var game = Open(tickets: 1, fought: false);
        game.Network.Refuse<WWWFinishGuildBossBattle>(STATE.STATE_GUILD_RANKING_NOT_STARTED);

        GuildBossSamples.Fight(game);

        Assert.True(game.Shows("RefusedNote"));
        Assert.False(game.Shows("Score/PointLabel"));
        // The refused result must leave the one ticket in the purse.
        Assert.Equal(1, game.Count(GuildBossTicket));
    }

    private static void ReturnToBoss(HeadlessGame game)
    {
        // The three steps keep their order: the result is closed, the main screen loads, and only
        // then does the boss's screen open, which the ranking label proves.
        game.Press("BattleResultGuildBoss/AniRoot/Close");
        game.WaitForMain();
        game.Until(() => game.Shows("MyRanking/RankingLabel"), "the guild boss's screen opens again");
    }

    /// <summary>
    /// The caller owns the returned game and has to dispose of it. Without a former fight, level
    /// and score are 0, which the ranking shows as a dash.
    /// </summary>
    private static HeadlessGame Open(int tickets, bool fought = true, Action<Call>? prepare = null)
    {
        var game = new HeadlessGame(prepare: call =>
        {
            call.JoinGuild();
            call.Purse.Set(GuildBossTicket, tickets);
            call.ScoreAtGuildBoss(level: fought ? 3 : 0, score: fought ? 5000 : 0);
            // Comes last, so that a test can overwrite what was set above.
            prepare?.Invoke(call);
        });
        GuildSamples.Open(game, "DungeonBtn");
        return game;
    }
}
