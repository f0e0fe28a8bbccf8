/*
 * Checks the world boss tab of the map, from a fight through the rank to the reward claimed for
 * tickets, on the screen as well as at the server. The last two tests need no game: they pin down
 * the arithmetic of places and percentages.
 */
namespace Brimoth.Game.Tests;

public sealed class WorldBossViewTests
{
    private const int RankText = 22706;
    private const string Tab = "Filter/WorldBoss/Button";

    [Fact]
    public void A_free_fight_beside_rivals_brings_a_rank_whose_reward_is_claimed_for_tickets()
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(WorldBossTicket, 2));
        WorldPlay.StrengthenFor(WorldBossWorld, 1);
        game.Press("Menu/World", Tab);
        Assert.Equal(Texts.Format(RankText, "-"), game.Text("Ranking/RankingLabel"));
        Assert.False(game.Shows("RewardBtn"));

        game.Press("StartBtn_NoNeedItem/On", "BattleStart");
        Assert.True(game.IsOpen<PopupStageInfo_Party>());
        Assert.NotEmpty(WorldBossManager.Instance._shadowUserList);
        game.FightUntil<PopupBattleResultWorldBoss>();
        game.WaitForMain();
        var rank = game.Text("WorldBoss/Ranking/RankingLabel");
        Assert.Matches(@"\d", rank);

        // The gems for one claim are read from the card on the screen, so the sum below checks
        // that the player gets what was promised.
        var perClaim = game.Find("Reward/ItemCardPosition").AllBelow<ItemCard>()
            .Select(card => card.GetData()!).Single(item => item._designId == Gems)._count;
        var gems = game.Count(Gems);
        game.Network.Repeat<WWWFinishBattleReward>();
        game.Press("RewardBtn/On", "RewardGetBtn");
        // The client chooses how many claims to send, so the balance is worked out from its
        // request: each takes one ticket and pays perClaim. The repeated request must not be
        // charged or paid again.
        var claims = Assert.Single(game.Network.Sent<FinishBattleRewardReq>())._sweepCount;
        Assert.Equal((2 - claims, gems + (claims * perClaim)), (game.Count(WorldBossTicket), game.Count(Gems)));

        game.Change(call => call.Purse.Set(WorldBossTicket, 0));
        game.LogInAgain();
        game.Press("Menu/World", Tab, "RewardBtn/Off");
        Assert.Equal(rank, game.Text("WorldBoss/Ranking/RankingLabel"));
        Assert.Equal(Texts.Get(Texts.NotEnoughTickets), game.Toasts[^1]);
    }

    [Fact]
    public void A_rank_of_last_week_takes_no_ticket()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.Purse.Set(WorldBossTicket, 2);
            call.ClearStages(WorldBossWorld);
            RankingSamples.Score(call);
        });
        game.Press("Menu/World", Tab);
        Assert.True(game.Shows("RewardBtn/On"));
        game.Now += TimeSpan.FromDays(7);
        game.Wait(3);
        Assert.False(game.Shows("RewardBtn/On"));

        // Sent to the server directly, past the hidden button, because the server has to refuse an
        // old rank by itself. Tickets and the cleared stage are there, so they aren't what stops
        // it.
        var claim = new FinishBattleRewardReq { _worldId = WorldBossWorld, _stageNum = 1, _sweepCount = 1, _isSweep = true };
        Assert.NotEqual(WWWData.STATE.STATE_SUCCESS, game.Server.AddClient(Global.LoginID).Send<AckParam>(claim)._result);
    }

    [Fact]
    public void The_rank_is_asked_for_again_after_five_minutes()
    {
        using var game = new HeadlessGame();
        game.Press("Menu/World", Tab);
        // Four minutes are too few for a new request, and the one added below makes five. The
        // answer is then delayed so that the waiting sign can be seen.
        game.Now += TimeSpan.FromMinutes(4);
        game.Press(Tab);
        Assert.Equal(1, game.Network.Count<WWWGetWorldBossMyRank>());

        game.Now += TimeSpan.FromMinutes(1);
        game.Network.Delay<WWWGetWorldBossMyRank>(seconds: 2);
        game.Tap(Tab);
        game.Wait(1);
        Assert.True(game.Shows("WorldBoss/Wait"));
        game.Settle();
        Assert.False(game.Shows("WorldBoss/Wait"));
    }

    /// <summary>
    /// Fractions are cut, so 109 of 1000, or 10.9, gives 10. The result doesn't fall below 1, as
    /// the first case with 0.1 shows, and with nobody ranked it is 100.
    /// </summary>
    [Theory]
    [InlineData(1, 1000, 1)]
    [InlineData(109, 1000, 10)]
    [InlineData(1000, 1000, 100)]
    [InlineData(1, 0, 100)]
    public void A_place_counts_in_whole_percent(int rank, long ranked, int percent) =>
        Assert.Equal(percent, Ranking.GetPercent(rank, ranked));

    /// <summary>
    /// A player at 3 pushes back whoever stood at 3 or behind, so 2, 3, 7 become 2, 4, 8. Rank 0
    /// means he has none, and nobody moves.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 2, 4, 8 })]
    [InlineData(0, new[] { 2, 3, 7 })]
    public void Rivals_whom_the_player_has_passed_drop_by_a_place(int myRank, int[] ranks)
    {
        var manager = new WorldBossManager();
        manager.SetData([new() { _prevRank = 2 }, new() { _prevRank = 3 }, new() { _prevRank = 7 }]);

        manager.CalcAsyncRank(myRank);

        Assert.Equal(ranks, manager._shadowUserList.Values.Select(user => user._prevRank));
    }
}
