using System.Diagnostics;

namespace Brimoth.Game.Tests;

internal static class RealTime
{
    /// <summary>For what comes soon, except on a busy machine: only a fault takes this long.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromMinutes(2);

    /// <summary>Steps the game while a server or a download works by the wall clock.</summary>
    public static void UntilInRealTime(this TestGame game, Func<bool> condition)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Yield())
        {
            if (clock.Elapsed > Timeout)
            {
                Assert.Fail($"Timed out. {string.Join('\n', game.Log.Infos.TakeLast(5))}");
            }

            game.Step();
        }
    }
}
