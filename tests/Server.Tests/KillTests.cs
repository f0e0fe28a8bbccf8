using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer.Tests;

public sealed class KillTests
{
    private const int Gold = 1;

    /// <summary>
    /// Servers die at any moment while calls come in, again and again. What was answered stays, and a call whose answer was
    /// lost runs once, however often it is sent.
    /// </summary>
    [Fact]
    public Task Nothing_is_lost_and_nothing_doubled_over_a_hundred_kills() =>
        Task.WhenAll(Enumerable.Range(0, 10).Select(lane => Task.Run(() => Kill(10, new Random(lane)))));

    [Fact]
    public async Task The_server_ends_when_the_game_is_killed()
    {
        // Any process will do as the game.
        using var game = new Server();
        using var folder = new Server();
        folder.Kill();
        using var server = Process.Start(new ProcessStartInfo("dotnet",
        [
            typeof(GameHost).Assembly.Location, "--data", folder.Data, "--content", folder.Content, "--parent", $"{game.ProcessId}",
        ])
        { RedirectStandardOutput = true })!;
        Assert.StartsWith(ServerProcess.ListensAt, await server.StandardOutput.ReadLineAsync());
        game.Kill();
        await server.WaitForExitAsync().WaitAsync(TimeSpan.FromSeconds(10));
    }

    private static async Task Kill(int times, Random random)
    {
        using var server = new Server();
        var player = server.Login();
        var before = player.Count(Gold);
        var given = 1_000_000L;
        for (var i = 0; i < times; i++)
        {
            var end = Task.Run(async () =>
            {
                await Task.Delay(random.Next(20));
                server.Kill();
            });
            while (await Gives(player, given + 1))
            {
                given++;
            }

            await end;
            server.Start();

            // The same call again, as the client does it.
            Assert.True(await Gives(player, ++given), server.Log);
        }

        Assert.Equal(before + given - 1_000_000, player.Count(Gold));
        server.Kill();
        using var file = new SqliteConnection($"Data Source={Path.Combine(server.Data, "accounts.db")};Pooling=False");
        file.Open();
        using var check = file.CreateCommand();
        check.CommandText = "PRAGMA integrity_check";
        Assert.Equal("ok", check.ExecuteScalar());
    }

    private static async Task<bool> Gives(Player player, long number)
    {
        try
        {
            player.Read<TestAddItemAck>(await player.Send(new TestAddItemReq { _itemId = Gold, _itemCount = 1 }, number));
            return true;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }
}
