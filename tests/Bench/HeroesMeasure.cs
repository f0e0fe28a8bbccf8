using static System.FormattableString;

namespace Brimoth.Bench;

/// <summary>
/// The highest combat power of a hero against the lowest, with the same account behind them. How long each needs for the same crowds and
/// bosses, and how much health that leaves him, goes to standard error.
/// </summary>
public sealed class HeroesMeasure : IMeasure
{
    private const int CrowdStage = 4;
    private const float LongestFight = 100;

    private static readonly int[] Skills = [1001, 1003, 1005, 1007];

    /// <summary>A single one would only tell whether a blow kills just so or just not.</summary>
    private static readonly double[] Growths = [1.2, 1.3, 1.4, 1.5, 1.6, 1.7, 1.8];

    public string Name => "heroes";

    public bool IsLong => true;

    public double Allowed => 1.15;

    public (double Ours, double Yardstick) Run()
    {
        BuiltContent.RegisterTables();
        var powers = HeroRules.Heroes.ConvertAll(static hero =>
        {
            var (crowd, boss) = (Fight(hero._id, CrowdStage), Fight(hero._id, WorldIds.BossStage));
            Console.Error.WriteLine(Invariant(
                $"{hero.GetDesignActor()!._resourceData._data,-10} power {crowd.Power,5:N0}  crowd {crowd.Seconds,4:F1} s, health {crowd.Health,4:P0}")
                + Invariant($"  boss {boss.Seconds,4:F1} s, health {boss.Health,4:P0}"));
            return crowd.Power;
        });
        return (powers.Max(), powers.Min());
    }

    private static (double Power, double Seconds, double Health) Fight(int heroId, int stageId)
    {
        var fights = Growths.Take(Timing.Rounds(Growths.Length)).Select(growth => Fight(heroId, stageId, growth)).ToList();
        return (fights.Average(fight => fight.Power), fights.Average(fight => fight.Seconds), fights.Average(fight => fight.Health));
    }

    /// <summary>The lowest health counts: 0 for who has died, and taken all the time there is.</summary>
    private static (double Power, double Seconds, double Health) Fight(int heroId, int stageId, double growth)
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(stageId);
            call.SendToFight(heroId);
        });
        SampleBattle.Grow(growth);
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();
        game.EnterStage(stageId, strength: 0);
        var battle = game.Battle!;
        battle.Arm(Skills);
        game.Until(() => battle.IsPlaying, "the fight begins");
        var (start, health) = (game.Now, 1.0);
        while (health > 0 && battle._battleVictoryChecker._remainMonsterKill > 0 && (game.Now - start).TotalSeconds < LongestFight)
        {
            game.Wait(0.1f);
            health = Math.Min(health, battle.User is { } hero ? hero._hp / hero._hpMax : 0);
        }

        return (power, health > 0 ? (game.Now - start).TotalSeconds : LongestFight, health);
    }
}
