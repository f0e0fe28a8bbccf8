namespace Brimoth.Bench;

/// <summary>The accounts that "pace" has left, one for each stage that a robot has won, for measures of single fights.</summary>
public static class PaceAccounts
{
    /// <summary>The battle comes out as at 60, for a third of the work. FRAMES=60 proves it.</summary>
    public static int FramesPerSecond { get; } = (int)Numbers("FRAMES", "20")[0];

    /// <summary>A folder for each seed of the robot.</summary>
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../accounts"));

    /// <summary>For each seed by the stage that each account has won last.</summary>
    public static List<Dictionary<int, SavedAccount>> ReadAll()
    {
        var folders = Directory.CreateDirectory(Folder).GetDirectories();
        if (folders.Length == 0)
        {
            Console.Error.WriteLine("There are no accounts yet: \"bench pace\" leaves them.");
        }

        return [.. folders.OrderBy(folder => folder.Name).Select(folder => folder.GetFiles()
            .ToDictionary(file => int.Parse(Path.GetFileNameWithoutExtension(file.Name), null), file => SavedAccount.Read(file.FullName)))];
    }

    /// <summary>The account as it was, all its skills automatic. The stage is open, or has been won already.</summary>
    public static HeadlessGame Play(SavedAccount account, DesignStage.Data stage, bool isWon)
    {
        var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = account.Time,
            FramesPerSecond = FramesPerSecond,
            KeepsTemplates = true,
            Prepare = call =>
            {
                account.GiveTo(call);
                call.OpenWayTo(stage._id, isWon);
            },
        });
        SkillManager.Instance.SetAutoSetting(SkillManager.Instance.GetSkillSlot(), [.. Enumerable.Repeat(true, DesignCharacterSkill._useSkillEquip)]);
        return game;
    }

    /// <summary>Enters the stage with so many times the power that it asks for.</summary>
    public static void Enter(this HeadlessGame game, DesignStage.Data stage, double power)
    {
        SampleBattle.ScaleTo(stage._minBattlePoint * power);
        Engine.Time.Scale = 1;
        game.EnterStage(stage._id, strength: 0);
    }

    /// <summary>The numbers of an environment variable, divided by blanks.</summary>
    public static double[] Numbers(string variable, string otherwise) => Array.ConvertAll(
        (Environment.GetEnvironmentVariable(variable) ?? otherwise).Split(' ', StringSplitOptions.RemoveEmptyEntries), double.Parse);
}
