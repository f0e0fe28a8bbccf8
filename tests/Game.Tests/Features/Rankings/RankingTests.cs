/*
 * Checks the rankings of bosses, towers and the world boss: how the popup and the banner show
 * them, how they are rewarded, and how the rivals' scores follow the player's. Scores come about
 * in two ways: Fought plays a real battle and logs in again, while Fight writes power and score
 * straight into the records. Tests of the screens open the popup through helpers imported from
 * RankingSamples, and the others read the server's ranking through OnServer. As ranks change with
 * time and with every recorded score, the order of fights, clock changes and reads matters
 * throughout.
 */
using static Brimoth.Harness.RankingSamples;

namespace Brimoth.Game.Tests;

public sealed class RankingTests
{
    /// <summary>
    /// The label of the player's own score on the tab in front; it reads "-" where he has no rank.
    /// </summary>
    private const string OwnScore = "MyRanking/PointLabel";

    /// <summary>
    /// A lost fight is ranked too. The expected score and rank are read from the server, so the
    /// test does not depend on how much damage was done.
    /// </summary>
    [Fact]
    public void A_fight_with_the_world_boss_shows_in_the_own_row()
    {
        using var game = Fought(WorldBossWorld, isWin: false);
        var mine = game.OnServer(call => call.Rankings.Of(WorldBossWorld)._myRanking!);
        Open(game);
        Assert.Equal(UnitNumberLabel.ConvertUnitText(mine._score), game.Text(OwnScore));
        Assert.Equal($"Rank {mine._rank}", game.Text("MyRankingLabel"));

        game.Press("RewardButton");
        Assert.Equal(
            ["Rank 1", "Rank 2", "Rank 3", "Top 10%", "Top 40%", "Top 100%"],
            game.Find("RewardList").Require<RowList>().Rows.Select(row => row.Require<UILabel>("RankLabel").Text));
    }

    /// <summary>
    /// The popup opens on another tab, where this player has no rank, so the own row must be empty
    /// until the tower is chosen. Winning stage 1 then reads as a floor and not as a score.
    /// </summary>
    [Fact]
    public void A_tower_ranks_by_the_floor()
    {
        using var game = Fought(TowerWorld, isWin: true);
        Open(game);
        Assert.Equal(("-", "Not ranked yet"), (game.Text(OwnScore), game.Text("MyRankingLabel")));
        ChooseTower(game);
        Assert.Equal("Floor 1", game.Text(OwnScore));
    }

    [Fact]
    public void A_better_rank_is_announced_once_in_a_banner_that_passes()
    {
        using var game = new HeadlessGame();
        (Global.Instance._changeRankingWorldId, Global.Instance._newBossRank) = (BossWorld, 12);
        // Adding a notice only queues it; MainNextNotice starts the queue. World and rank have to
        // be set before that, as the banner takes its text from them.
        MainScene.AddNotice(MainScene.Notice.RankingChange);
        MainScene.MainNextNotice();
        game.Until(() => game.Shows("BeforeRanking"), "the banner shows");
        Assert.Equal(("-", "Rank 12"), (game.Text("BeforeRanking"), game.Text("AniRoot/Detail")));
        game.Until(() => !game.IsOpen<PopupRankingNotice>(), "the banner has passed");
        // The world id is back at 0 once the banner has passed, so the same rank is not announced
        // again.
        Assert.Equal(0, Global.Instance._changeRankingWorldId);
    }

    [Fact]
    public void The_banner_comes_over_the_screen_of_the_stage_that_the_player_returns_to()
    {
        using var game = new HeadlessGame();
        Global.Instance._returnStageId = WorldEntry.RequireStage(TowerWorld, 1)._id;
        (Global.Instance._changeRankingWorldId, Global.Instance._newBossRank) = (TowerWorld, 12);
        // The order of the two notices matters: the stage screen comes first and the banner after
        // it. A single MainNextNotice has to bring up both, with the stage screen still open
        // beneath the banner.
        MainScene.AddNotice(MainScene.Notice.ReturnStage);
        MainScene.AddNotice(MainScene.Notice.RankingChange);
        MainScene.MainNextNotice();
        game.Until(game.IsOpen<PopupRankingNotice>, "the banner shows");
        Assert.True(game.IsOpen<PopupWorldTowerSelect>());
    }

    [Fact]
    public void Each_world_is_asked_for_once_and_a_late_answer_stays_on_its_tab()
    {
        using var game = new HeadlessGame(prepare: Score);
        Open(game);
        // The answer takes 0.4 seconds and the check comes after 0.1, so the tab is still waiting
        // when the test looks and then leaves it.
        game.Network.Delay<WWWGetBossRanking>(seconds: 0.4f);
        game.Tap(Tab(BossWorld));
        game.Wait(0.1f);
        Assert.True(game.Shows("Body/Waiting"));

        game.Press(Tab(WorldBossWorld));
        // The answer for the boss belongs to the tab that was left, so it must not show up here.
        // Back on that tab it is there without a second request, which the counts of one each
        // confirm.
        Assert.DoesNotContain("Stage", game.Text(OwnScore));
        game.Press(Tab(BossWorld));
        Assert.Contains("Stage 1", game.Text(OwnScore));
        Assert.Equal((1, 1), (game.Network.Count<WWWGetBossRanking>(), game.Network.Count<WWWGetWorldBossRank>()));
    }

    /// <summary>
    /// However many weeks have passed, the list has one row for each of the two worlds and the gems
    /// are paid once, even with the request set to repeat.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_last_ranks_wait_for_their_claim_and_are_paid_once_listed_by_world(int weeks)
    {
        using var game = new HeadlessGame(prepare: Score);
        for (var week = 0; week < weeks; week++)
        {
            game.LogInAgain(away: TimeSpan.FromDays(7));
        }

        game.CloseAll();
        var gems = game.Count(Gems);
        // What is due has to be read before the popup opens, because opening it already claims the
        // rewards.
        var due = game.OnServer(call => call.Rankings.Due().SelectMany(call.Rankings.Reward)
            .Where(line => line._itemId == Gems).Sum(line => line._count));

        game.Network.Repeat<WWWReceivePrevBossRankingReward>();
        Open(game);
        Assert.Equal(2, game.Find("RewardInfo").Require<RowList>().Rows.Count);
        Assert.Equal(gems + due, game.Count(Gems));

        game.Press("Ok");
        // With nothing left to claim, the second opening goes to the ranking itself.
        Open(game);
        Assert.True(game.IsOpen<PopupRanking>());
    }

    [Fact]
    public void Who_leads_the_world_boss_meets_four_rivals_like_all_others()
    {
        // The second score is so far ahead that no rival could be near it by chance, yet four
        // different ones must still be found.
        using var game = new HeadlessGame(prepare: static call => Array.ForEach(
            [1000, 1e30], score => call.Rankings.Record(Call.Table<DesignStage>().GetStage(WorldBossWorld, 1)!, score)));
        var rivals = game.Succeed(WebConnector.Add<WWWMatchWorldBoss>())._users;
        Assert.Equal(4, rivals.DistinctBy(static rival => rival._userId).Count());
    }

    /// <summary>
    /// The rivals are measured by the player's last score for each point of power, applied to his
    /// power of now. A last score of 50 for each point gives 50 * 1e9 = 5e10, so rivals must lie
    /// between 1.5e10 and 1.5e11, two of them above 5e10. Without an earlier score 100 for each
    /// point is expected, and a week's pause changes nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(1000, 0, 50)]
    [InlineData(1000, 7, 50)]
    public void Rivals_at_the_world_boss_are_as_strong_as_the_player_has_become(double lastPower, int daysSince, double scoreByPower)
    {
        const double power = 1e9;
        using var game = new HeadlessGame(SampleAccount.New, call => Fight(call, lastPower, score: 50 * lastPower));
        game.Now += TimeSpan.FromDays(daysSince);
        game.Change(static call => call.Account.Notes._power = power);

        var scores = game.Succeed(WebConnector.Add<WWWMatchWorldBoss>())._users.ConvertAll(rival => rival._score / (power * scoreByPower));
        Assert.All(scores, static score => Assert.InRange(score, 0.3, 3));
        Assert.Equal(2, scores.Count(static score => score > 1));
    }

    [Fact]
    public void The_result_against_the_world_boss_has_all_in_the_order_of_the_ranking()
    {
        const int longestFight = 150;
        using var game = new HeadlessGame(prepare: static call => call.OpenWayTo(WorldBossStage));
        // The ranking changes with each fight, so it is read again after every one and the
        // comparison has to hold three times in a row.
        for (var fight = 0; fight < 3; fight++)
        {
            game.EnterStage(WorldBossStage);
            game.Popup<PopupBattleResultWorldBoss>(longestFight);
            var rows = game.Find("DamageInfo/Grid").Children.OrderBy(static row => row.Require<UILabel>("DamageGraph/CountLabel").Text)
                .Select(static row => (Name(row), row.Require<UILabel>("RankLabel").Text)).ToList();
            var ranking = game.OnServer(static call => call.Rankings.Of(WorldBossWorld)._rankings!);
            // The full ranking is cut down to those who took part. As it keeps its order, the rows
            // of the result must match in sequence as well as in name and rank.
            Assert.Equal(
                ranking.Select(static row => (row._userName, $"Rank {row._rank}")).Where(row => rows.Exists(other => other.Item1 == row._userName)),
                rows);
            game.Fights = false;
            game.Press("AniRoot/Close");
            game.WaitForMain();
        }

        // The player's own row carries its name in a different label, and the active Own node
        // tells which of the two to read.
        static string Name(Node row) => row.Require<UILabel>(row.Require("Own").ActiveSelf ? "MyInfo/Name" : "PlayerInfo/Name").Text;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60_000)]
    public void After_a_fight_with_the_world_boss_the_others_have_the_scores_of_before_and_the_result_tells_their_ranks(double lastScore)
    {
        using var game = new HeadlessGame();
        game.Change(call => Fight(call, 1000, lastScore));
        var before = Others();
        var party = WorldBossManager.Instance;
        // The rivals are taken over before the next fight is recorded, so they carry the scores of
        // before. Their ranks are only worked out afterwards, from the player's new rank.
        party.SetData(game.Succeed(WebConnector.Add<WWWMatchWorldBoss>())._users);
        game.Change(static call => Fight(call, 1000, 80_000));
        var after = Others();
        Assert.Equal(before.Select(static row => (row._userId, row._score)), after.Select(static row => (row._userId, row._score)));

        party.CalcAsyncRank(game.OnServer(static call => call.Rankings.Of(WorldBossWorld)._myRanking!._rank));
        Assert.Equal(4, party._shadowUserList.Count);
        Assert.All(party._shadowUserList.Values, rival =>
        {
            var row = after.Find(row => row._userId == rival._userId)!;
            Assert.Equal((row._rank, row._score), (rival._prevRank, rival._score));
        });

        // The ranking without the player's own row, which is the only one that his fight may
        // change.
        List<Ranking.Data> Others() =>
            game.OnServer(static call => call.Rankings.Of(WorldBossWorld)._rankings!.FindAll(row => row._userId != call.User._id));
    }

    [Fact]
    public void Whoever_stays_as_strong_stands_in_the_better_half_at_the_world_boss_and_growth_is_never_lost_again()
    {
        const int week = 7;
        using var game = new HeadlessGame();
        var (ranks, gems) = (new List<int>(), new List<long>());
        // The clock moves on by a day after an even index and by a week after an odd one, so the
        // six fights fall on days 0, 1, 8, 9, 16 and 17. Both short and long pauses are covered
        // that way.
        foreach (var (day, power) in ((double[])[1e5, 1e5, 3e7, 1e9, 1e9, 4e9]).Index())
        {
            // A fight brings more for each point of power, the more there are.
            game.Change(call => Fight(call, power, 50 * Math.Pow(power, 1.1)));
            ranks.Add(game.OnServer(static call => call.Rankings.Of(WorldBossWorld)._myRanking!._rank));
            gems.Add(game.OnServer(static call => call.Rankings.Reward(WorldEntry.RequireStage(WorldBossWorld, 1).GetDesignWorld()!)[0]._count));
            game.Now += TimeSpan.FromDays(day % 2 == 0 ? 1 : week);
        }

        Assert.All(ranks, static rank => Assert.InRange(rank, 2, 92));
        // Only fights after growth are compared, each of which must bring a better rank. The gems
        // must not fall from any fight to the next, including those where the power stays the
        // same.
        Assert.True(ranks[^1] < ranks[3] && ranks[3] < ranks[2] && ranks[2] < ranks[0], string.Join(' ', ranks));
        Assert.Equal(gems.Order(), gems);
    }

    /// <summary>
    /// On the same day the leap from 40,000 to 1e7 puts the player first. By the next day the
    /// others have followed, so even twice that score must no longer lead.
    /// </summary>
    [Fact]
    public void Over_night_the_others_at_a_boss_catch_up_with_a_player_who_has_left_them_behind()
    {
        using var game = new HeadlessGame(prepare: static call => Fight(call, 1000, 40_000, BossWorld));
        game.Change(static call => Fight(call, 1000, 1e7, BossWorld));
        Assert.Equal(1, Rank());

        game.Now += TimeSpan.FromDays(1);
        game.Change(static call => call.ClearStages(BossWorld));
        game.Change(static call => Fight(call, 1000, 2e7, BossWorld));
        Assert.InRange(Rank(), 2, 183);

        int Rank() => game.OnServer(static call => call.Rankings.Of(BossWorld)._myRanking!._rank);
    }

    [Fact]
    public void A_rank_that_was_never_claimed_comes_by_mail_before_the_next_takes_its_place()
    {
        const int rankingMail = 45;
        using var game = new HeadlessGame(prepare: Score);
        game.LogInAgain(away: TimeSpan.FromDays(7));
        var due = game.OnServer(call => call.Rankings.Due().SelectMany(call.Rankings.Reward).ToList());
        // A second score is ranked while the first reward is still unclaimed, so the week that
        // follows has to move the older one out of the way.
        game.Change(Score);
        game.LogInAgain(away: TimeSpan.FromDays(7));
        var mailed = game.OnServer(call =>
        {
            // The result is not used. The call is made so that whatever it does with older rewards
            // is done before the mails are read.
            call.Rankings.Due();
            return call.Account.Mails.All.Where(mail => mail._mailBoxId == rankingMail).Select(mail => (mail._itemId, mail._count)).ToList();
        });
        // The mails hold one sum for each item, so the lines that were due are added up by item
        // before they are compared.
        Assert.Equal(ItemReward.Summed(due).Select(line => (line._itemId, line._count)), mailed);
    }

    /// <summary>
    /// Up to 20,000 the rank itself is shown, beyond that its share of the total. 20,001 of 100,000
    /// is 20.001% and reads as 20, so it is not rounded up, while 20,001 of 10,000,000 is 0.2% and
    /// reads as 1, the smallest share shown.
    /// </summary>
    [Theory]
    [InlineData(20_000, 100_000, "Rank 20,000")]
    [InlineData(20_001, 100_000, "Top 20%")]
    [InlineData(20_001, 10_000_000, "Top 1%")]
    [InlineData(30_000, 30_000, "Top 100%")]
    public void Far_down_a_rank_reads_as_a_share(int rank, long total, string expected)
    {
        using var game = new HeadlessGame();
        Assert.Equal(expected, RankingTexts.Standing(rank, total));
    }

    /// <summary>
    /// Records a score on the first stage of the world without a battle. The power is set first, so
    /// that the score is booked against it.
    /// </summary>
    private static void Fight(Call call, double power, double score, int worldId = WorldBossWorld)
    {
        call.Account.Notes._power = power;
        call.Rankings.Record(Call.Table<DesignStage>().GetStage(worldId, 1)!, score);
    }

    /// <summary>
    /// Plays the first stage of a world to its end and returns the game after a fresh login; the
    /// caller has to dispose of it. A win is declared at once, while a loss runs for eight seconds
    /// first, time in which a score can build up.
    /// </summary>
    private static HeadlessGame Fought(int worldId, bool isWin)
    {
        var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(WorldEntry.RequireStage(worldId, 1)._id));
        game.EnterStage(WorldEntry.RequireStage(worldId, 1)._id);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        game.Wait(isWin ? 0 : 8);
        game.Battle!.GameEndPrev(isWin);
        // The result reaches the server with a delay, so logging in earlier could find no rank
        // yet.
        game.Until(() => game.OnServer(call => call.Rankings.Of(worldId)._myRanking) is not null, "the fight is ranked");
        game.Fights = false;
        game.LogInAgain();
        return game;
    }
}
