namespace Brimoth.Bench;

/// <summary>
/// The main scene at its busiest: every monster attacks the hero, who answers with six skills, four pets and three summons.
/// Nobody dies, so the number of fighters stays.
/// </summary>
public static class SteadyFight
{
    private const int ClearedStage = 1;
    private const int Summons = 3;
    private const int UserSide = 1 + EquipManager.EQUIP_COUNT_PET + Summons;
    private const int MonstersPerStage = 24;
    private const int Rounds = 5;

    /// <summary>Long enough for every skill to come round.</summary>
    private const int FramesPerRound = 20 * 60;

    private static readonly int[] Skills = [1001, 1002, 1005, 1007, 1011, 1012];

    public static HeadlessGame Start(int fighters)
    {
        var game = new HeadlessGame();
        game.EnterStage(ClearedStage);
        Fill(game, monsters: fighters - UserSide);
        return game;
    }

    /// <summary>CPU time, in the fastest round. What a frame of the last round allocates goes to standard error.</summary>
    public static double MillisecondsPerFrame(int fighters)
    {
        using var game = Start(fighters);
        var hero = game.Battle!.User!;
        game.App.Draws = true;
        var (best, bytes) = (TimeSpan.MaxValue, 0L);
        for (var round = 0; round < Timing.Rounds(Rounds); round++)
        {
            var (start, allocated) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
            for (var frame = 0; frame < FramesPerRound; frame++)
            {
                // Each refresh of the inventory gives the hero his own maximum back.
                hero.MakeImmortal();
                game.App.Step(1 / 60f);
            }

            best = TimeSpan.FromTicks(Math.Min(best.Ticks, (Environment.CpuUsage.TotalTime - start).Ticks));
            bytes = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }

        if (game.Battle is not { IsPlaying: true } battle || battle.GetEnemyList().Length + UserSide != fighters || game.Log.Errors.Count > 0)
        {
            throw new InvalidOperationException($"The fight of {fighters} did not last. {game.Log.Errors.FirstOrDefault()}");
        }

        Console.Error.WriteLine($"A frame with {fighters} fighters allocates {bytes / FramesPerRound} bytes.");
        return best.TotalMilliseconds / FramesPerRound;
    }

    private static void Fill(HeadlessGame game, int monsters)
    {
        var battle = game.Battle!;
        var hero = battle.User!;
        hero.Enabled = false;
        hero.ShieldCount(int.MaxValue);
        for (var sets = 1; sets * MonstersPerStage < monsters; sets++)
        {
            // Another set of the stage's respawn points.
            battle._battleRespawnManager.Init();
        }

        game.Until(() => battle.GetEnemyList().Length == monsters, "all monsters have come", seconds: 60);
        foreach (var monster in battle.GetEnemyList())
        {
            monster.MakeImmortal();
            monster.SetTarget(hero);
        }

        for (var i = 0; i < Summons; i++)
        {
            battle.UserSkillSummon(hero, hero.Position, float.PositiveInfinity, isShadowUser: false);
        }

        battle.Arm(Skills);
        hero.ShieldCountRemove(int.MaxValue);
        hero.Enabled = true;
    }
}
