using System.Diagnostics;

namespace Brimoth.Game.Tests;

internal static class RealTime
{
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);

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
