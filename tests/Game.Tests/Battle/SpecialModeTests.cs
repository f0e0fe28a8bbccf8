/*
 * Plays wave, training and world boss battles in a headless game and checks how they count, end
 * and are scored. Each battle test starts its own game with SampleBattle.Start, steers units
 * directly by disabling or killing them, moves time on with Step, Wait or Until, and then reads
 * labels, battle fields or the server's records. The tests on deals, party ranks and legends need
 * no running game and call the ranking code directly. Time passes only when a test asks for it, so
 * what is asserted depends on the order of those calls.
 */
using BattlePlay = Brimoth.BattleData.BattlePlay;

namespace Brimoth.Game.Tests;

/// <summary>Waves, the count of hits, and the world boss.</summary>
public sealed class SpecialModeTests
{
    [Fact]
    public void Waves_overlap_by_their_countdown_and_a_monster_at_the_roads_end_loses()
    {
        using var game = SampleBattle.Start(FirstWave);
        var battle = game.Battle!;
        // The hero is switched off so that he does not thin out the waves; monsters of both must
        // still be there when the second one has begun.
        battle.User!.Enabled = false;
        game.Wait(20.1f);
        Assert.Equal("Next wave in 4 s", game.Text("WaveUI/RemainTime/RemainTimeLabel"));

        game.Wait(10);
        Assert.Equal("Wave 2", game.Text("WaveUI/StageLabel/StageLabel"));
        // Distinct keeps the order of first appearance, so this also demands that the older wave's
        // monsters come first in the list.
        Assert.Equal([FirstWave, FirstWave + 1], battle.GetEnemyList().Select(enemy => enemy._respawnIndex).Distinct());

        game.Until(() => battle._battlePlay == BattlePlay.End, seconds: 40);
        Assert.False(battle._result);
    }

    /// <summary>
    /// The battle starts at wave 2, and wave 3 is beaten while monsters of wave 2 still live. If
    /// those are killed too, waves 2 and 3 both count as cleared; if they are left alive, neither
    /// does, although wave 3 was beaten.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 2, 3 })]
    [InlineData(false, new int[0])]
    public void A_wave_beaten_before_an_earlier_one_counts_with_it_and_nothing_is_refused(bool isStragglerKilled, int[] cleared)
    {
        using var game = SampleBattle.Start(FirstWave + 1, prepare: call => call.Stages.GiveFirstWaves());
        var battle = game.Battle!;
        battle.User!.Enabled = false;
        game.Until(() => battle._designStage._stage == 3, seconds: 30);
        while (battle._designStage._stage == 3)
        {
            // ToList makes a copy to walk over, because Kill takes the monster out of the enemy
            // list. Only the third wave's monsters are picked, so those of the second stay as
            // stragglers.
            battle.GetEnemyList().Where(enemy => enemy._respawnIndex == FirstWave + 2).ToList().ForEach(enemy => enemy.Kill());
            game.Step();
        }

        if (isStragglerKilled)
        {
            battle.GetEnemyList().Where(enemy => enemy._respawnIndex == FirstWave + 1).ToList().ForEach(enemy => enemy.Kill());
        }

        game.Until(game.IsOpen<PopupBattleResult>, seconds: 90);
        Assert.Null(game.Box);
        // The range covers waves 2 to 10, so wave 1, which lies before the start of this battle,
        // has no say in the result.
        Assert.Equal(cleared, Enumerable.Range(2, 9).Where(wave => game.OnServer(call => call.Stages.IsClear(PatternWorld, wave))));
    }

    [Fact]
    public void Marching_monsters_are_fought_only_within_the_picture()
    {
        using var game = SampleBattle.Start(FirstWave, strength: 30);
        var battle = game.Battle!;
        game.Until(() => battle._designStage._stage == 2, seconds: 30);
        for (var frame = 0; frame < 600; frame++)
        {
            // Monsters still marching in from beyond 300 units must be missing from the list.
            // Checking before each of the 600 steps catches one that is listed too early for even
            // a single frame.
            Assert.All(battle.GetEnemyList(), enemy => Assert.InRange(enemy.Node.WorldPosition.X, -300, 300));
            game.Step();
        }
    }

    [Fact]
    public void Every_wave_is_fought_and_reported_once_the_last_too()
    {
        using var game = SampleBattle.Start(FirstWave);
        var battle = game.Battle!;
        while (battle.IsPlaying)
        {
            // The loop goes on over the same list while its monsters are killed, so it relies on
            // Kill not changing the collection that GetEnemyList has handed out. A fresh call must
            // no longer hold the killed one.
            foreach (var enemy in battle.GetEnemyList())
            {
                enemy.Kill();
                Assert.DoesNotContain(enemy, battle.GetEnemyList());
            }

            game.Step();
        }

        Assert.True(battle._result);
        // Comparing the whole sequence rules out a missing report, a second one for the same wave
        // and a wrong order, all at once.
        Assert.Equal(Enumerable.Range(1, 10), game.Network.Sent<FinishBattleReq>().Select(report => report._stageNum));
        Assert.True(game.OnServer(call => call.Stages.IsClear(PatternWorld, 10)));
    }

    [Fact]
    public void Hits_light_a_cell_for_each_ten_and_the_hundredth_wins()
    {
        using var game = SampleBattle.Start(TrainingStage);
        var battle = game.Battle!;
        game.Step();
        Assert.Equal("3", game.Text("CollectUI/RemainMonster/RemainCountLabel"));

        // Everything but the boss is removed first, so that the hits below are the only thing left
        // to decide the battle.
        battle.GetEnemyList().Where(enemy => !enemy._isBoss).ToList().ForEach(guard => guard.Kill());
        game.Step();
        // 37 hits light 3 cells, as only full tens count. The next 62 make 99, which is not yet a
        // win, and one more makes 100 and ends the battle.
        Hit(37);
        Assert.Equal(3, game.Find("CollectUI/Grid").Children.Count(cell => cell.ActiveSelf));
        Hit(62);
        Assert.True(battle.IsPlaying);
        Hit(1);
        Assert.Equal((BattlePlay.End, true, 200), (battle._battlePlay, battle._result, battle.GetBossScore()));

        // Each call is one hit of 2 damage. The win depends on the number of hits, while the score
        // adds up the damage: 100 hits of 2 give 200.
        void Hit(int times) => Enumerable.Repeat(2.0, times).ToList().ForEach(battle.AddBossDamage);
    }

    [Fact]
    public void Surviving_without_the_hundred_hits_loses()
    {
        using var game = SampleBattle.Start(TrainingStage);
        game.Battle!.User!.Enabled = false;
        // A hero who cannot die cannot lose by dying, so the defeat has to come from the time
        // running out.
        game.Battle.User.MakeImmortal();
        game.Until(() => game.Battle._battlePlay == BattlePlay.End, seconds: 181);
        Assert.False(game.Battle._result);
    }

    /// <summary>
    /// Places count from 0 and stand in the order of the input, and equal deals keep that order.
    /// The bar starts from the share of the best deal: 100 of 400 is 0.25 and shows as its square
    /// root 0.5, 100 of 900 shows as 1/3, but 300 of 400 stays at 0.75. A deal of 0 still gets a
    /// bar of 0.01.
    /// </summary>
    [Theory]
    [InlineData(new double[] { 100, 400 }, new[] { 1, 0 }, new[] { 0.5f, 1 })]
    [InlineData(new double[] { 300, 400 }, new[] { 1, 0 }, new[] { 0.75f, 1 })]
    [InlineData(new double[] { 0, 900, 100 }, new[] { 2, 0, 1 }, new[] { 0.01f, 1, 1 / 3f })]
    [InlineData(new double[] { 0, 0 }, new[] { 0, 1 }, new[] { 0.01f, 0.01f })]
    public void Deals_are_ranked_and_their_bars_compressed(double[] deals, int[] places, float[] bars)
    {
        var standings = DealBoard.Rank(deals, progressValue: 2, minExponent: 0.5, maxExponent: 1);
        Assert.Equal(places, standings.Select(standing => standing.Place));
        Assert.Equal(bars, standings.Select(standing => standing.Bar));
    }

    /// <summary>
    /// A run of 1000 points that ended at 10 s shows 200 after 2.1 s, not 210, because the score
    /// grows in steps. A death time of 0 gives the full score and the death at once. A death time
    /// equal to the limit of 120 s means that the hero outlived the run, so he is not dead at its
    /// end.
    /// </summary>
    [Theory]
    [InlineData(10, 2.1f, 200, false)]
    [InlineData(10, 10.1f, 1000, true)]
    [InlineData(0, 0.1f, 1000, true)]
    [InlineData(120, 130, 1000, false)]
    public void A_recorded_run_grows_in_steps_and_ends_when_it_ended(float deathTime, float seconds, double score, bool isDead)
    {
        using var game = SampleBattle.Start(WorldBossStage);
        var hero = (BattleObjectHero)game.Battle!._userList[1];
        var replay = new ShadowReplay(new ShadowUser { _score = 1000, _deathTime = deathTime }, hero, timeLimit: 120);
        // 1/32 is exact in binary, so the summed time has no rounding error. For 2.1 seconds the
        // loop makes 68 steps, which is 2.125 s.
        for (var time = 0f; time < seconds; time += 1 / 32f)
        {
            replay.Step(1 / 32f);
        }

        // The last value shows that the death of a replayed hero does not end the battle of the
        // player.
        Assert.Equal((score, isDead, true), (replay.Score, hero._isDeath, game.Battle.IsPlaying));
    }

    [Fact]
    public void The_leader_against_the_world_boss_stands_at_the_top()
    {
        using var game = SampleBattle.Start(WorldBossStage);
        game.Wait(8);
        // The rows are sorted by their height on the screen, since their order as children need
        // not be the order in which they are seen.
        var rows = game.Find("WorldBossUI/Grid").Children.OrderByDescending(row => row.Position.Y);
        Assert.Equal(["1st", "2nd", "3rd", "4th", "5th"], rows.Select(row => row.Require<UILabel>("DamageGraph/CountLabel").Text));
    }

    [Fact]
    public void The_party_is_numbered_in_order_and_only_those_passed_drop_a_rank()
    {
        var party = new WorldBossManager();
        // The empty slot must be skipped without leaving a gap in the numbering. After both calls
        // the ranks 3 and 7 have become 4 and 8, while 2 stays as it was.
        party.SetData([new() { _prevRank = 2 }, null!, new() { _prevRank = 3 }, new() { _prevRank = 7 }]);
        party.CalcAsyncRank(0);
        party.CalcAsyncRank(3);
        Assert.Equal([0, 1, 2, 3], party._worldBossUserPosition.Order());
        Assert.Equal([2, 4, 8], Enumerable.Range(1, 3).Select(position => party.GetShadowUser(position)!._prevRank));
    }

    /// <summary>
    /// In "4,5,6" the first number is the normal legend and the third the weapon core. In "x,5" the
    /// unreadable first entry and the missing third one both give 0, and the equipped legend 12
    /// does not step in.
    /// </summary>
    [Theory]
    [InlineData("", 12, 0)]
    [InlineData("4,5,6", 4, 6)]
    [InlineData("x,5", 0, 0)]
    public void Another_players_legends_are_read_as_far_as_they_can_be(string legendIds, int worn, int core)
    {
        var user = new ShadowUser { _legendIds = legendIds, _equippedLegendId = 12 };
        Assert.Equal(worn, user.GetEquipLegend(DesignLegend.Data.Category.Normal));
        Assert.Equal(core, user.GetEquipLegend(DesignLegend.Data.Category.WeaponCore));
    }

    /// <summary>
    /// The answer at 298 s comes without a new request and does not start the five minutes anew;
    /// otherwise the question at 300 s would be refused as well.
    /// </summary>
    [Fact]
    public void The_own_ranking_is_asked_for_again_after_five_minutes()
    {
        using var game = new HeadlessGame();
        Assert.True(Ask());
        game.Now += TimeSpan.FromSeconds(298);
        Assert.False(Ask());
        game.Now += TimeSpan.FromSeconds(2);
        Assert.True(Ask());

        bool Ask()
        {
            WorldBossManager.Instance.GetMyRanking(WorldBossWorld, out var isWait);
            game.Settle();
            return isWait;
        }
    }
}
