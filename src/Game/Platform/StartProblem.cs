namespace Brimoth;

/// <summary>Why the game server can't start, where the player can help. The numbers are its exit codes.</summary>
public enum StartProblem
{
    /// <summary>The server of another window has the accounts.</summary>
    AccountsInUse = 3,

    /// <summary>Their file was set aside. The next start goes on with its last copy, or makes a new one.</summary>
    AccountsDamaged = 4,
    FolderUnusable = 5,
    DiskFull = 6,
}
