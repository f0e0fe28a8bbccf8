namespace Brimoth;

/// <summary>Records may name what the tables no longer have. They are kept and left out of every sum.</summary>
public static class MissingRows
{
    private static readonly HashSet<(string, long)> Reported = [];

    /// <summary>Logs each unknown id once.</summary>
    public static void Report(string kind, long id)
    {
        lock (Reported)
        {
            if (!Reported.Add((kind, id)))
            {
                return;
            }
        }

        Log.Warning($"There is no {kind} {id}; records that name it are ignored.");
    }
}
