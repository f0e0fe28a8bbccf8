/*
 * Runs a headless game past two twenty-second marks and checks that a developer's info log gets
 * the memory line while another player's gets none.
 */
namespace Brimoth.Game.Tests;

public sealed class MemoryLogTests
{
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void Only_developers_get_a_line_every_twenty_seconds(bool isDev, int lines)
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = isDev });
        game.Wait(1);
        game.Log.Infos.Clear();

        // 41 seconds hold two full periods of twenty, hence two lines.
        game.Wait(41);

        var written = game.Log.Infos.FindAll(line => line.Contains(" GC - "));
        Assert.Equal(lines, written.Count);
        Assert.All(written, line => Assert.Matches(@"GC - (\d+/\d+/\d+MB, ){2}-?\d+,-?\d+ - \d+,\d+,\d+, \d+,\d+,\d+$", line));
    }
}
