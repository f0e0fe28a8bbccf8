namespace Brimoth;

/// <summary>The game server can't start, for a reason that the player can do something about.</summary>
/// <param name="path">The file or folder that it is about. It is the message's last line, from which the game takes it.</param>
public sealed class ServerStartException(StartProblem problem, string path, Exception? inner = null)
    : Exception($"{Describe(problem)}\n{path}", inner)
{
    public StartProblem Problem { get; } = problem;

    public string Path { get; } = path;

    private static string Describe(StartProblem problem) => problem switch
    {
        StartProblem.AccountsInUse => "The accounts are open in another window:",
        StartProblem.AccountsDamaged => "The file of the accounts is damaged. The next start takes its last copy, or makes a new one; the old one is kept here:",
        StartProblem.DiskFull => "The disk is full:",
        _ => "This folder can't be written:",
    };
}
