/*
 * Checks how the server meets what goes wrong: repeated calls, unreadable bodies, an unknown key,
 * and accounts that are damaged or can't be stored. Tests that kill a server or damage its files
 * make one of their own, and the others share that of the class. The tests of damage stop the
 * server, spoil the file, see a start throw and set the file aside, and then see the next start
 * succeed. There _bCreated tells whether a login found its old account or got a new one.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer.Tests;

public sealed class FaultTests(Server server) : IClassFixture<Server>
{
    [Fact]
    public async Task A_call_sent_ten_times_at_once_runs_once()
    {
        var player = server.Login();
        var before = player.Count(Gold);
        var request = new TestAddItemReq { _itemId = Gold, _itemCount = 5 };
        var answers = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => player.Send(request, 1_000_000)));
        // The repeats get the answer of the one call that ran, and the gold rises by 5, not by 50.
        Assert.All(answers, answer => Assert.Equal(answers[0], answer));
        Assert.Equal(before + 5, player.Count(Gold));
    }

    /// <summary>Bodies that no client sends: the answer tells the client to log in again, and the server goes on.</summary>
    [Theory]
    [InlineData("empty")]
    [InlineData("noise")]
    [InlineData("other key")]
    [InlineData("no envelope")]
    [InlineData("no record")]
    [InlineData("100 MB announced")]
    public async Task A_body_that_can_not_be_read_is_refused(string kind)
    {
        var player = server.Login();
        // The bodies come ever closer to a valid one: "no record" has the right codec, envelope
        // and key, and only the value inside doesn't fit.
        var body = kind switch
        {
            "empty" => [],
            "noise" => RandomNumberGenerator.GetBytes(1000),
            "other key" => new MessageHelper(CodecSettings.Make()).MakeMessage("{}"u8, compress: false),
            "no envelope" => server.Codec.MakeMessage("[1, 2"u8, compress: false),
            "no record" => server.Codec.MakeMessage(Envelope.Write("{\"_clientSaves\": 3}"u8, player.Key), compress: false),
            _ => Announce(100 << 20),
        };
        var answer = player.Read<AckParam>(await player.Post("ClientSave", body), OutOfStep);
        Assert.Equal("", answer._resultValue);
        // The same player can still call, so the refused body hasn't ended the login.
        player.Call<GetItemsAck>(new GetItemsReq());

        // A frame that is little more than a header declaring that size.
        byte[] Announce(uint size)
        {
            byte[] frame = [0x28, 0xB5, 0x2F, 0xFD, 0xA0, .. BitConverter.GetBytes(size), 1, 0, 0];
            // The frame is built by hand, so MakeMessage must not compress it, and the first byte
            // of the message is changed only afterwards.
            var framed = server.Codec.MakeMessage(frame, compress: false);
            framed[0] = 1;
            return framed;
        }
    }

    [Fact]
    public void A_call_without_a_rule_gets_the_neutral_answer_and_an_unknown_key_a_new_login()
    {
        var player = server.Login();
        player.Call<AckParam>(new AddMonitHistoryReq(), WWWData.STATE.STATE_IGNORE_ACK);

        var stranger = server.Login();
        // Only the key is changed, after a valid login, so nothing else can be the cause of the
        // refusal.
        stranger.Key = "0123";
        stranger.Call<AckParam>(new GetItemsReq(), OutOfStep);
    }

    [Fact]
    public void The_log_and_the_files_show_no_login_id_and_no_key()
    {
        // The id is unique, so a match in the log or the files can only come from this login.
        var player = server.Login($"secret-{Guid.NewGuid()}");
        player.Call<AckParam>(new AddMonitHistoryReq(), WWWData.STATE.STATE_IGNORE_ACK);
        Assert.DoesNotContain(player.Id, server.Log);
        Assert.DoesNotContain(player.Key, server.Log);
        foreach (var file in Directory.EnumerateFiles(server.Data, "accounts.db*"))
        {
            // The server still runs and may have the files open, hence the sharing for both
            // reading and writing.
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            Assert.True(bytes.ToArray().AsSpan().IndexOf(Encoding.UTF8.GetBytes(player.Id)) < 0, file);
            Assert.True(bytes.ToArray().AsSpan().IndexOf(Encoding.UTF8.GetBytes(player.Key)) < 0, file);
        }
    }

    [Fact]
    public async Task The_accounts_lie_in_a_folder_of_any_name()
    {
        // The semicolon, the equals sign and the quote have a meaning in connection strings, so a
        // path pasted into one as it is could lead elsewhere.
        var folder = Path.Combine(server.Data, "it's; a=b");
        using var process = await ServerProcess.Start(folder, server.Content);
        Assert.True(File.Exists(Path.Combine(folder, ServerProcess.AccountsFile)));
    }

    /// <summary>It is kept under the name that the message tells, and the next start begins anew.</summary>
    [Theory]
    [InlineData("header")]
    [InlineData("pages")]
    [InlineData("text")]
    [InlineData("empty")]
    public async Task A_damaged_file_of_accounts_is_named_and_kept(string damage)
    {
        using var damaged = new Server();
        damaged.Login("somebody");
        damaged.Kill();
        var file = Path.Combine(damaged.Data, "accounts.db");
        // Without pooling, the connection lets go of the file at the end of the block, before its
        // bytes are read and replaced.
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            connection.Open();
            using var gather = connection.CreateCommand();
            // The checkpoint moves the log into the main file and empties it; otherwise good pages
            // could still be read from the log. With "text" the file stays sound for SQLite, and
            // only the values lose their first character.
            gather.CommandText = $"{(damage == "text" ? "UPDATE record SET value = substr(value, 2);" : "")} PRAGMA wal_checkpoint(TRUNCATE)";
            gather.ExecuteNonQuery();
        }

        var bytes = damage == "empty" ? [] : File.ReadAllBytes(file);
        if (damage is "header" or "pages")
        {
            // Either the first 8192 bytes or the 8192 after them are overwritten, so "pages"
            // leaves the header whole.
            bytes.AsSpan(damage == "header" ? 0 : 8192, 8192).Fill((byte)'x');
        }

        File.WriteAllBytes(file, bytes);
        var exception = await Assert.ThrowsAsync<ServerStartException>(() => ServerProcess.Start(damaged.Data, damaged.Content));
        Assert.Equal(StartProblem.AccountsDamaged, exception.Problem);
        Assert.Equal(damaged.Data, Path.GetDirectoryName(exception.Path));
        Assert.Equal(bytes, File.ReadAllBytes(exception.Path));

        damaged.Start();
        Assert.True(damaged.Login("somebody").Login._bCreated);
    }

    /// <summary>Which doesn't bring back who was deleted since, and keeps all others.</summary>
    [Fact]
    public async Task A_damaged_file_of_accounts_gives_way_to_its_copy()
    {
        using var damaged = new Server();
        var (stays, goes) = (damaged.Login(), damaged.Login());
        // The copy that comes of this restart holds both accounts, as the deletion follows only
        // afterwards.
        damaged.Restart();
        goes.Call<ResetAccountAck>(new ResetAccountReq());
        damaged.Kill();
        await Damage(damaged);
        damaged.Start();
        stays.Connect();
        goes.Connect();
        Assert.Equal((false, true), (stays.Login._bCreated, goes.Login._bCreated));
    }

    /// <summary>
    /// As a start that is ended at each moment leaves the files: before the log was set aside, and before the copy took the place of the
    /// file. A copy that is damaged too is kept beside the file.
    /// </summary>
    [Theory]
    [InlineData("log", false)]
    [InlineData("no log", false)]
    [InlineData("damaged copy", true)]
    public async Task A_start_goes_on_with_the_copy_wherever_the_last_was_ended(string left, bool isNew)
    {
        using var damaged = new Server();
        var player = damaged.Login();
        damaged.Restart();
        damaged.Kill();
        var file = Path.Combine(damaged.Data, ServerProcess.AccountsFile);
        // The log has to be read before Damage, whose start sets it aside. Written back later, it
        // makes the folder look as if that start had ended sooner.
        var log = File.ReadAllBytes(file + "-wal");
        if (left == "damaged copy")
        {
            File.WriteAllText(Path.Combine(damaged.Data, ServerProcess.AccountsCopy), new string('x', 10000));
        }

        var kept = await Damage(damaged);
        Assert.Equal(left == "damaged copy", File.Exists(kept + "-copy"));
        if (left == "log")
        {
            File.WriteAllBytes(file + "-wal", log);
        }

        damaged.Start();
        player.Connect();
        Assert.Equal(isNew, player.Login._bCreated);
    }

    /// <summary>The server ends, so that the next start sets the file aside: the copy is still good, and lacks little.</summary>
    [Fact]
    public async Task Damage_that_is_met_while_the_server_runs_ends_it()
    {
        using var damaged = new Server();
        var player = damaged.Login();
        damaged.Kill();
        var file = Path.Combine(damaged.Data, ServerProcess.AccountsFile);
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            // More than SQLite keeps in memory.
            connection.Open();
            using var fill = connection.CreateCommand();
            // hex writes two characters for each byte, so the value has 10,000,000 of them between
            // its quotes.
            fill.CommandText = """INSERT INTO record VALUES (1000, 'A', CAST('"' || hex(zeroblob(5000000)) || '"' AS BLOB))""";
            fill.ExecuteNonQuery();
        }

        damaged.Restart();
        File.WriteAllBytes(file, new byte[new FileInfo(file).Length]);
        await Assert.ThrowsAnyAsync<HttpRequestException>(async () =>
        {
            // Some calls may still be answered from memory, so they are repeated until the server
            // has met the damage and the connection fails.
            for (var i = 0; i < 100; i++)
            {
                await player.Send(new ConnectReq { _userKey = player.Id }, 0);
            }
        });
        // This start sets the file aside and throws; the one after it comes up with the copy.
        await Assert.ThrowsAsync<ServerStartException>(() => ServerProcess.Start(damaged.Data, damaged.Content));
        damaged.Start();
        player.Connect();
        Assert.False(player.Login._bCreated);
    }

    /// <summary>
    /// Expects a server that was killed before. The start made here has to fail, and the path
    /// returned is that of the file it set aside.
    /// </summary>
    private static async Task<string> Damage(Server server)
    {
        File.WriteAllText(Path.Combine(server.Data, ServerProcess.AccountsFile), new string('x', 10000));
        var exception = await Assert.ThrowsAsync<ServerStartException>(() => ServerProcess.Start(server.Data, server.Content));
        return exception.Path;
    }

    /// <summary>Its lock file can't be opened, as on a read-only disk: no other window has it.</summary>
    [Fact]
    public async Task A_folder_that_can_not_be_written_is_named()
    {
        var data = Directory.CreateTempSubdirectory("brimoth-unusable").FullName;
        // The link points at itself, so opening it fails whatever rights the user has.
        File.CreateSymbolicLink(Path.Combine(data, "in-use"), "in-use");
        var exception = await Assert.ThrowsAsync<ServerStartException>(() => ServerProcess.Start(data, server.Content));
        Assert.Equal((StartProblem.FolderUnusable, data), (exception.Problem, exception.Path));
        Directory.Delete(data, recursive: true);
    }
}
