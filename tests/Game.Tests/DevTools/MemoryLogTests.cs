/*
 * Waits on a headless game's clock and counts the memory lines it logs, which depend on the player
 * being a developer and not on the log level.
 */
namespace Brimoth.Game.Tests;

public sealed class MemoryLogTests
{
    [Theory]
    [InlineData(true, Log.EnableMinLevel.Normal, 2)]
    [InlineData(true, Log.EnableMinLevel.Warning, 2)]
    [InlineData(false, Log.EnableMinLevel.Normal, 0)]
    [InlineData(false, Log.EnableMinLevel.Warning, 0)]
    public void Only_developers_get_a_line_every_twenty_seconds(bool isDev, Log.EnableMinLevel level, int lines)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = isDev });
        Log.SetEnableMinLevel(level);
        game.Wait(1);
        // Drops what the first second wrote, so that the 41 seconds below hold exactly two
        // intervals of twenty.
        game.Log.Infos.Clear();

        game.Wait(41);

        var written = game.Log.Infos.FindAll(line => line.Contains(" GC - "));
        Assert.Equal(lines, written.Count);
        Assert.All(written, line => Assert.Matches(@"GC - (\d+/\d+/\d+MB, ){2}-?\d+,-?\d+ - \d+,\d+,\d+, \d+,\d+,\d+$", line));
    }
}
