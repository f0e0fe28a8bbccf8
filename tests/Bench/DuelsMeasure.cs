namespace Brimoth.Bench;

/// <summary>
/// Fights every boss who can fall with the accounts that "pace" has left, each raised or lowered to the power that the stage asks for.
/// DUELS="1 1.4" does so at other multiples, DUELS_WORLDS="31 91" in those worlds alone, DUELS_STEPS=1 with a player who leaves the red
/// rings. Measures the share of defeats.
/// </summary>
public sealed class DuelsMeasure : IMeasure
{
    private const string UsualPowers = "1 1.25 1.5";

    /// <summary>A boss of the road would wait for ever.</summary>
    private const float LongestSeconds = 180;

    private const double AllowedDefeats = 0.25;

    public string Name => "duels";

    public bool IsLong => true;

    public double Allowed => 1;

    public (double Ours, double Yardstick) Run()
    {
        var powers = PaceAccounts.Numbers("DUELS", UsualPowers);
        var worlds = PaceAccounts.Numbers("DUELS_WORLDS", "");
        BuiltContent.RegisterTables();
        var stages = TableManager.Require<DesignStage>()._data
            .Where(stage => DuelWatch.IsDuel(stage) && (worlds.Length == 0 || worlds.Contains(stage._worldId))).ToList();
        var fights = PaceAccounts.ReadAll()
            .SelectMany(_ => stages, (accounts, stage) => (Account: Choose(accounts, stage), Stage: stage)).ToList();
        var duels = fights.ConvertAll(fight => Array.ConvertAll(powers, power => Fight(fight.Account, fight.Stage, power)));

        // Each game has taken the tables along.
        BuiltContent.RegisterTables();
        foreach (var (index, power) in powers.Index())
        {
            Console.Error.WriteLine($"at {power} times the power asked");
            Console.Error.WriteLine(string.Join('\n', PaceReport.Duels(duels.ConvertAll(tries => tries[index]))));
        }

        return (duels.SelectMany(tries => tries).Select(duel => duel.IsWon ? 0.0 : 1).DefaultIfEmpty().Average(), AllowedDefeats);
    }

    /// <summary>The one whose power is nearest. On the road it may not have won the stage yet.</summary>
    private static SavedAccount Choose(Dictionary<int, SavedAccount> accounts, DesignStage.Data stage) => accounts
        .Where(account => !stage.GetDesignWorld()!.IsNormalWorld() || account.Key < stage._id)
        .MinBy(account => Math.Abs(Math.Log(account.Value.Power / stage._minBattlePoint))).Value;

    /// <summary>Each has a game of its own: who leaves a boss that falls has beaten him, and would wait long for the next.</summary>
    private static Duel Fight(SavedAccount account, DesignStage.Data stage, double power)
    {
        using var game = PaceAccounts.Play(account, stage, isWon: false);
        var watch = new DuelWatch();
        var sidestep = Environment.GetEnvironmentVariable("DUELS_STEPS") is null ? null : new Sidestep(game);
        game.Stepped = () =>
        {
            watch.Look(game.Battle, 1f / PaceAccounts.FramesPerSecond);
            sidestep?.Look(1f / PaceAccounts.FramesPerSecond);
        };
        game.Enter(stage, power);
        game.Until(() => watch.Duels.Count > 0, "the fight begins");
        for (var end = game.Now.AddSeconds(LongestSeconds); watch.IsOn && game.Now < end;)
        {
            game.Step();
        }

        return watch.Duels[0];
    }
}
