/*
 * Follows the gold of a few kills from the field through the client's reward batches, the
 * WWWBattleReward requests, to the account. The constructor starts stage 1 and keeps the hero out
 * of the fight, so that the kills come from Kill alone. Each test then brings in one disturbance,
 * or none, and ends with AssertPaidOnce. That expects exactly 3 x 3 = 9 more gold: less means a
 * lost batch, more a batch paid twice.
 */
namespace Brimoth.Game.Tests;

/// <summary>Every kill is paid exactly once, whatever comes between it and the server.</summary>
public sealed class KillRewardTests : IDisposable
{
    private const int Kills = 3;
    private const int GoldPerKill = 3;

    private readonly HeadlessGame _game = SampleBattle.Start(1);
    private readonly long _goldBefore;

    public KillRewardTests()
    {
        _goldBefore = _game.Count(Gold);
        Battle.User!.Enabled = false;
        Battle.User.MakeImmortal();
    }

    private BattleData Battle => _game.Battle!;

    private int Batches => _game.Network.Count<WWWBattleReward>();

    /// <summary>
    /// Drops are known by the clip that their nodes can play; hidden nodes don't count.
    /// </summary>
    private int DropsShown =>
        Battle._battleZoneRoot.Children.Count(node => node.ActiveSelf && node.Get<ClipPlayer>()?.Has("Ani_DropItem_Get") == true);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Drops_lie_on_the_field_until_their_batch_is_paid()
    {
        Kill();
        _game.Wait(2);
        Assert.Equal(0, Batches);
        Assert.True(DropsShown >= Kills);

        // Two seconds after the kills no batch has left, after six exactly one has, and its
        // payment clears the field.
        _game.Wait(4);
        Assert.Equal((1, 0), (Batches, DropsShown));
        AssertPaidOnce();
    }

    [Theory]
    [InlineData(NetworkFault.Repeat)]
    [InlineData(NetworkFault.Delay)]
    [InlineData(NetworkFault.LoseRequest)]
    [InlineData(NetworkFault.LoseAnswer)]
    [InlineData(NetworkFault.Refuse)]
    public void A_troubled_batch_is_paid_once(NetworkFault fault)
    {
        _game.Network.Cause<WWWBattleReward>(fault, tries: 5, seconds: 13);
        Kill();
        // Nothing pending means that the trouble is over, repeated sending included.
        _game.Until(() => BattleRewardManager.Instance.PendingCount == 0, seconds: 60);
        AssertPaidOnce();
    }

    [Fact]
    public void Without_a_connection_the_fight_stands_still_and_its_kills_wait()
    {
        // The kills come before the line goes down, so there is something that cannot be
        // delivered.
        Kill();
        _game.Network.IsDown = true;
        _game.Until(() => Battle._battlePlay == BattleData.BattlePlay.WaitNetwork);
        var timePassed = Battle.GetRemainTime();
        _game.Wait(20);
        // Twenty seconds without a connection must not move the battle's clock at all.
        Assert.Equal(timePassed, Battle.GetRemainTime());

        _game.Network.IsDown = false;
        _game.Until(() => Battle.IsPlaying);
        AssertPaidOnce();
    }

    [Fact]
    public void After_the_sleep_kills_are_paid_as_soon_as_before_it()
    {
        SleepMode.Instance.SetSleepMode(true);
        SleepMode.Instance.SetSleepMode(false);
        Kill();
        _game.Wait(7);
        AssertPaidOnce();
    }

    [Fact]
    public void A_change_of_scene_takes_the_kills_along()
    {
        Kill();
        // There is no wait in between, so the kills are still unsent when the scene is left.
        _game.EnterStage(1);
        AssertPaidOnce();
    }

    [Fact]
    public void Closing_the_window_takes_the_kills_along()
    {
        Kill();
        _game.LogInAgain();
        AssertPaidOnce();
    }

    [Fact]
    public void A_kill_after_the_heros_death_is_paid()
    {
        Battle.User!.Kill();
        Kill();
        _game.Until(() => Batches == 1);
        AssertPaidOnce();
    }

    [Fact]
    public void Under_the_sleep_cover_batches_are_rare_and_waking_sends_one()
    {
        SleepMode.Instance.SetSleepMode(true);
        _game.Wait(7);
        Kill();
        _game.Wait(40);
        // Forty seconds bring no batch, where an open game sends one within six.
        Assert.Equal((0, false), (Batches, _game.Find("BattleZone").Require<UIPanel>().Enabled));

        SleepMode.Instance.SetSleepMode(false);
        AssertPaidOnce();
    }

    /// <summary>
    /// ToList takes the enemies out before the first one dies, so a change to the battle's list
    /// can't disturb the loop.
    /// </summary>
    private void Kill() => Battle.GetEnemyList().Take(Kills).ToList().ForEach(enemy => enemy.Kill());

    private void AssertPaidOnce()
    {
        // Fighting stops before the game settles, since any further kill would add gold to the
        // sum.
        _game.Fights = false;
        _game.Settle();
        Assert.Equal(_goldBefore + (Kills * GoldPerKill), _game.Count(Gold));
    }
}
