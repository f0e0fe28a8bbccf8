/*
 * Feeds the kill and reward records by hand, with time passed in through AddTime, to pin down when
 * entries expire, add up or are cleared.
 */
namespace Brimoth.Game.Tests;

public sealed class BattleRecordTests
{
    /// <summary>
    /// A kill still counts at 60 seconds and is gone at 61.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(60, 1)]
    [InlineData(61, 0)]
    public void A_kill_counts_for_the_sixty_seconds_after_its_own(int seconds, int kills)
    {
        var record = new BattleKillRecord();

        record.AddKill();
        for (var second = 0; second < seconds; second++)
        {
            record.AddTime(1);
        }

        Assert.Equal(kills, record._killCount);
    }

    [Fact]
    public void Rewards_are_summed_for_one_stage_and_for_twelve_hours_at_most()
    {
        var record = new BattleRewardRecord();
        record.PlayStage(1);
        record.AddReward([new(Gold, 5), new(Gold + 1, 0)]);

        record.PlayStage(1);
        record.AddReward([new(Gold, 2)]);
        // Fills the twelve hours, so the 100 that follow are dropped and 5 + 2 = 7 remain; the
        // zero reward left no entry.
        record.AddTime((float)TimeSpan.FromHours(12).TotalSeconds);
        record.AddReward([new(Gold, 100)]);
        Assert.Equal([new(Gold, 7)], record._rewards.ToList());

        record.PlayStage(2);
        Assert.Equal((0, false), (record._rewards.Count, record.IsFull));
    }
}
