/*
 * Kills server processes while calls are under way, starts them again on the same data and
 * compares what was answered with what was kept. Kill and the mailbox test share a pattern:
 * numbered requests go out until an HttpRequestException shows that the server is gone, the
 * killing task is awaited, the server starts, and the unanswered call is repeated under its old
 * number. A number moves on only after an answer, which is what lets the final sums expose a lost
 * or doubled call. The remaining tests cover the database file, and server processes that hang,
 * are still starting or lose their parent.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer.Tests;

public sealed class KillTests
{
    /// <summary>
    /// Servers die at any moment while calls come in, again and again. What was answered stays, and a call whose answer was
    /// lost runs once, however often it is sent.
    /// </summary>
    [Fact]
    public Task Nothing_is_lost_and_nothing_doubled_over_a_hundred_kills() =>
        Task.WhenAll(Enumerable.Range(0, 10).Select(lane => Task.Run(() => Kill(10, new Random(lane)))));

    [Fact]
    public async Task Goods_bought_through_the_mailbox_survive_kills_and_refusals()
    {
        const int product = 3001, price = 50;
        using var server = new Server(isRealContent: true);
        var player = server.Login();
        player.Call<TestGoldAck>(new TestGoldReq());
        var before = player.Count(PaidGems);
        var mails = new List<long>();
        var number = 1_000_000L;
        var random = new Random(1);
        for (var kills = 0; kills < 4; kills++)
        {
            // After a restart this first purchase reuses the number of the one that got no answer,
            // which may or may not have been stored.
            Assert.True(await Buys(), server.Log);
            // Strikes after 20 to 59 milliseconds, while the loop below keeps buying.
            var end = Task.Delay(random.Next(20, 60)).ContinueWith(_ => server.Kill(), TaskScheduler.Default);
            while (await Buys())
            {
            }

            await end;
            server.Start();
        }

        Assert.True(await Buys(), server.Log);
        var box = player.Call<GetStorageAck>(new GetStorageReq())._listData.Select(mail => mail._idx);
        // A doubled purchase would leave a mail that is not in the list and shift the tail: with 5
        // and 6 noted and 5, 6, 7 in the box, the last two are 6 and 7.
        Assert.Equal(mails, box.TakeLast(mails.Count));
        Assert.Equal(before - (mails.Count * price), player.Count(PaidGems));

        // A purchase that got no answer keeps its number, as the client's next try does.
        async Task<bool> Buys()
        {
            try
            {
                // The refusal makes the server reload the account from its file, so the purchase
                // builds on what was really stored.
                await player.Send(new UseCouponReq { Code = "nope" }, 0);
                await player.Send(new GetStorageReq(), 0);
                var answer = player.Read<BuyItemAck>(await player.Send(new BuyItemReq { _shopId = product, _buyCount = 1 }, number));
                mails.Add(Assert.Single(answer._recvStorageList)._idx);
                number++;
                return true;
            }
            catch (HttpRequestException)
            {
                return false;
            }
        }
    }

    /// <summary>Servers are killed, so what was answered lies in the log beside the file until the next start.</summary>
    [Fact]
    public void The_file_of_the_accounts_is_complete_without_its_log_after_a_start()
    {
        using var server = new Server();
        server.Login();
        server.Restart();
        // The second start must already have moved the login into the main file. Killing the
        // server keeps anything from writing during the copy, and the copy's new name has no log
        // beside it.
        server.Kill();
        var copy = Path.Combine(server.Data, "copy.db");
        File.Copy(Path.Combine(server.Data, "accounts.db"), copy);
        using var file = new SqliteConnection($"Data Source={copy};Pooling=False");
        file.Open();
        using var count = file.CreateCommand();
        count.CommandText = "SELECT count(*) FROM account";
        // SQLite returns integers as long, so the expected value must be a long as well.
        Assert.Equal(1L, count.ExecuteScalar());
    }

    [Fact]
    public async Task A_server_that_hangs_is_replaced_at_the_same_address()
    {
        if (OperatingSystem.IsWindows())
        {
            return;
        }

        // Needed only for its folders; its process must be gone before LocalServer can use the
        // accounts.
        using var folder = new Server();
        folder.Kill();
        using var local = new LocalServer(folder.Data, folder.Content);
        var address = await local.Find();
        var hung = local.Running!.Id;

        // On a busy machine its threads may run on for a moment.
        using var stop = Process.Start("sh", ["-c", $"kill -STOP {hung} && sleep 1"]);
        // STOP suspends the process without ending it, so it still exists but no longer answers.
        await stop.WaitForExitAsync();
        Assert.Equal(address, await local.Find());
        Assert.NotEqual(hung, local.Running!.Id);
    }

    /// <summary>Here the other window's server has the accounts, for which a start waits seconds.</summary>
    [Fact]
    public void A_server_that_is_still_starting_does_not_delay_the_end_of_the_game()
    {
        using var other = new Server();
        // Disposed by hand, because the disposal is what is being tested.
        var local = new LocalServer(other.Data, other.Content);
        Thread.Sleep(1000);
        local.Dispose();
        Assert.False(local.HasFailed, "It waited until the start had failed.");
    }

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
        // Waits for the line that shows the server is up, so that the game is not killed before
        // there is a server to notice it.
        Assert.StartsWith(ServerProcess.ListensAt, await server.StandardOutput.ReadLineAsync());
        game.Kill();
        await server.WaitForExitAsync().WaitAsync(RealTime.Timeout);
    }

    private static async Task Kill(int times, Random random)
    {
        using var server = new Server();
        var player = server.Login();
        var before = player.Count(Gold);
        // Both call number and tally: after three answered gifts it is 1,000,003, and the gold
        // must have grown by 3.
        var given = 1_000_000L;
        for (var i = 0; i < times; i++)
        {
            var end = Task.Run(async () =>
            {
                await Task.Delay(random.Next(20));
                server.Kill();
            });
            // On failure the tally stays, so the call after the restart carries the very number
            // that went unanswered.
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
