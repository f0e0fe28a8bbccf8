/*
 * Plays one game for each pair of a saved set of accounts and a stage that the set has an account
 * for. Stay steps through the minutes and gathers falls, health, mana and kills. Run then writes a
 * line for each stage to standard error and returns the most falls of any single stay, against
 * one.
 */
using static System.FormattableString;

namespace Brimoth.Bench;

/// <summary>
/// Lets the accounts that "pace" has left stay on each ordinary stage of the road that they have won, with the power that it asks for.
/// STAY="8 1" stays eight minutes with once that power, STAY_BOSSES=1 on the stages whose boss they have beaten. Measures the most
/// falls on one stage.
/// </summary>
public sealed class StayMeasure : IMeasure
{
    private const string UsualStay = "8 1";
    private const int MostFalls = 1;

    public string Name => "stay";

    public bool IsLong => true;

    public double Allowed => 1;

    public (double Ours, double Yardstick) Run()
    {
        if (PaceAccounts.Numbers("STAY", UsualStay) is not [var minutes, var power])
        {
            throw new ArgumentException("STAY needs two numbers: minutes, and how many times the power asked.");
        }

        // Only its presence counts, not its value.
        var hasBoss = Environment.GetEnvironmentVariable("STAY_BOSSES") is not null;
        BuiltContent.RegisterTables();
        // Reads as (_bossCharacterId > 0) == hasBoss. Without the variable, a stage with boss id 0
        // gives false == false and is kept, and one with id 7 is left out.
        var stages = TableManager.Require<DesignStage>()._data
            .Where(stage => stage.GetDesignWorld()!.IsNormalWorld() && stage._bossCharacterId > 0 == hasBoss).ToList();
        List<Result> stays =
        [
            .. from accounts in PaceAccounts.ReadAll()
               from stage in stages
               where accounts.ContainsKey(stage._id)
               select Stay(accounts[stage._id], stage, minutes, power),
        ];
        foreach (var stage in stays.GroupBy(stay => stay.StageId))
        {
            Console.Error.WriteLine(
                Invariant($"stage {stage.Key,2}  falls {string.Join(' ', stage.Select(stay => stay.Falls))}")
                + Invariant($"  lowest health {100 * stage.Min(stay => stay.LowestHealth),3:F0}%  mana {100 * stage.Average(stay => stay.Mana),3:F0}%")
                + Invariant($"  kills a minute {stage.Average(stay => stay.Kills) / minutes,3:F0}"));
        }

        // With no stays at all this gives 0, where Max alone would throw.
        return (stays.Select(stay => stay.Falls).DefaultIfEmpty().Max(), MostFalls);
    }

    private static Result Stay(SavedAccount account, DesignStage.Data stage, double minutes, double power)
    {
        using var game = PaceAccounts.Play(account, stage, isWon: true);
        StageManager.Instance.ClearNormalAutoNextStage();
        game.Enter(stage, power);
        var (falls, lowestHealth, mana, looks, wasDead) = (0, 1f, 0.0, 0, false);
        // The minutes are those of the game's clock, not of the wall. The step is in the loop's
        // header, so that "continue" below still moves the game on.
        for (var end = game.Now.AddMinutes(minutes); game.Now < end; game.Step())
        {
            if (game.Battle is not { IsPlaying: true } battle)
            {
                continue;
            }

            // Counts only the change from alive to gone: a hero missing for 30 looks in a row is
            // one fall. Looks while no battle is playing are skipped and leave wasDead as it was.
            falls += battle.User is null && !wasDead ? 1 : 0;
            wasDead = battle.User is null;
            if (battle.User is { } hero)
            {
                (lowestHealth, mana, looks) = (Math.Min(lowestHealth, hero.HPRatio), mana + (hero._mp / hero._mpMax), looks + 1);
            }
        }

        // The hero is gone by the time a fall is seen, so the lowest ratio seen would be above
        // zero. Any fall therefore reports 0.
        return new(stage._id, falls, falls > 0 ? 0 : lowestHealth, mana / looks, game.Battle!._battleCalcData.GetValue(BattleCalcData.Type.KillCount, 0));
    }

    /// <param name="Mana">On average, as a share.</param>
    private sealed record Result(int StageId, int Falls, float LowestHealth, double Mana, int Kills);
}
