/*
 * Runs the patch download against a real server process whose content is written into a temporary
 * folder. The constructor writes config and bundles, then starts the server and the game. A client
 * goes through Configure, Check, Fetch and Load in this order, and Restart begins a new start that
 * keeps the bundles stored on disk. CheckPatchInfo reports its states into a shared list, which
 * the tests poll in real time, since the server does not follow the game's clock.
 */
using System.Diagnostics;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text.Json;
using static Brimoth.PatchManager;

namespace Brimoth.Game.Tests;

/// <summary>Patches from a real server process, with content of its own.</summary>
public sealed class PatchTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-patch").FullName;
    /// <summary>
    /// Holds the states in the order reported. The waits read the last entry, which throws on an
    /// empty list, so they only work once CheckPatchInfo has reported something.
    /// </summary>
    private readonly List<PATCH_STATE> _states = [];
    private ServerProcess _server;
    private TestGame _game;

    public PatchTests()
    {
        // The patch folder must exist before Offer writes into it, and creating it also creates
        // the content folder around it.
        Directory.CreateDirectory(Patch);
        TestZip.Write(Path.Combine(Content, "builtin.zip"), ("Common/Config.xml",
            "<Root><Config ConfigName='KOREA_AOS_LIVE' ConfigURL='config/environment.xml' ConnectConfigURL='config/connection.xml'/></Root>"),
            ("Common/Patch/Prefab_PatchState.node", "<Node><Label name='Progress'/><Slider name='Slider'/></Node>"));
        // The order matters: the bundles are on disk before the server starts, and the game needs
        // the address that only a started server has.
        Offer(1, 2);
        _server = Start();
        _game = new TestGame(Content, _server.Address);
    }

    private string Content => Path.Combine(_folder, "content");

    private string Patch => Path.Combine(Content, "patch");

    private string Store => Path.Combine(_game.App.Options.DataFolder, "bundles");

    public void Dispose()
    {
        // The game and the server end before the folder is deleted, as both may still work with
        // files. The tables are static and are cleared so that later tests do not see these.
        _game.Dispose();
        TableManager.ClearData();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_first_start_fetches_all_and_later_ones_what_changed()
    {
        Configure();
        Assert.Equal("1", Config.GetEnvironmentConfig("SERVERTIME_ENABLE"));
        Assert.Equal("127.0.0.1:{0}/", Config.GetConnectConfig("DEFAULT_IP"));

        Check();
        Assert.Equal([PATCH_STATE.NONE, PATCH_STATE.GET_PATCH_CHECK], _states);
        Assert.Equal(Directory.GetFiles(Patch, "*.zip").Sum(f => new FileInfo(f).Length), PatchManager.Instance._downloadSize);
        Assert.NotEqual(0u, PatchManager.Instance.GetAssetBundleCRC("xmlconvert.zip"));
        Fetch();
        Load();
        Assert.Equal(("one", 2), (TableManager.String(1), TableManager.Require<DesignTeamLevel>()._data.Count));

        // Another start: nothing to fetch. A file that was altered meanwhile is no longer there.
        Restart();
        Check();
        // With nothing to fetch the call returns false and reports END itself, so no UpdatePatch
        // is needed.
        Assert.False(PatchManager.Instance.CheckExistPatch());
        Assert.Equal(PATCH_STATE.END, _states[^1]);
        Alter(Directory.GetFiles(Store, "*icon.zip").Single());
        Restart();
        Check();
        // Only the altered bundle is due again, so the download is as large as the icon file
        // alone.
        Assert.Equal(new FileInfo(Path.Combine(Patch, "icon.zip")).Length, PatchManager.Instance._downloadSize);
        Fetch();

        // A new version of the tables.
        Offer(1, 3);
        // Offer has changed only the tables, because the noise of the icon comes from a fixed
        // seed. The new CRC list must be fetched too, which is why Configure runs again here but
        // not after the restarts above.
        Restart();
        Configure();
        Check();
        Assert.Equal(new FileInfo(Path.Combine(Patch, "xmlconvert.zip")).Length, PatchManager.Instance._downloadSize);
        Fetch();
        Load();
        Assert.Equal(3, TableManager.Require<DesignTeamLevel>()._data.Count);
        // The old version of the tables must have been removed, or there would be three files.
        Assert.Equal(2, Directory.GetFiles(Store).Length);
    }

    [Fact]
    public void The_bar_is_full_at_the_end_and_never_fuller()
    {
        Configure();
        Check();
        PatchManager.Instance.UpdatePatch();
        var bar = PatchManager.Instance.Node.Require<UISlider>("PatchState/Slider");
        var share = 0f;
        _game.UntilInRealTime(() =>
        {
            // The highest value of all polls is kept, so a bar that overshoots for a moment is
            // noticed even if it ends at 1.
            share = Math.Max(share, bar.Value);
            return _states[^1] == PATCH_STATE.END;
        });
        Assert.Equal(1, share);
    }

    [Fact]
    public void A_damaged_bundle_is_fetched_again_and_never_used()
    {
        Configure();
        Check();
        var good = File.ReadAllBytes(Path.Combine(Patch, "icon.zip"));
        // The manifest still holds the size, hash and CRC of the good file, so what the server now
        // sends cannot match it.
        Alter(Path.Combine(Patch, "icon.zip"));
        PatchManager.Instance.UpdatePatch();
        // Waiting for a third report shows that the download is tried again and again, not given
        // up after the first failure.
        _game.UntilInRealTime(() => _game.Log.Infos.Count(line => line.Contains("is damaged")) > 2);
        Assert.DoesNotContain(Directory.GetFiles(Store), f => f.EndsWith("icon.zip"));
        // The good file is put back without another call to UpdatePatch; the running attempts have
        // to find it by themselves.
        File.WriteAllBytes(Path.Combine(Patch, "icon.zip"), good);
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.END);
        Assert.Equal(good, File.ReadAllBytes(Directory.GetFiles(Store, "*icon.zip").Single()));
    }

    [Fact]
    public void A_killed_server_is_reported_and_the_download_goes_on_where_it_broke()
    {
        // 48 MiB of noise become 64 MiB of Base64 text, large enough for the server to be killed
        // in the middle of the download.
        Offer(48 << 20, 2);
        Configure();
        Check();
        PatchManager.Instance.UpdatePatch();
        _game.UntilInRealTime(() => PatchManager.Instance.GetCurrentPatchProgress() is > 5 and < 95);
        _server.Dispose();
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST);
        // The unfinished download stays on disk under the ending .part, and its length is what the
        // next start has to build on.
        var part = Directory.GetFiles(Store, "*.part").Single();
        var got = new FileInfo(part).Length;
        Assert.InRange(got, 1 << 20, 63 << 20);

        _server = Start();
        // The new process may have another address, so the client restarts with it and reads the
        // config again before it asks for bundles.
        Restart();
        Configure();
        Check();
        PatchManager.Instance.UpdatePatch();
        _game.UntilInRealTime(() =>
        {
            var now = new FileInfo(part);
            // The part file may only grow until it is finished and disappears. A download that
            // began anew would make it shorter than it was at the break.
            Assert.True(!now.Exists || now.Length >= got, "It started from nothing.");
            return _states[^1] == PATCH_STATE.END;
        });
        Load();
        Assert.Equal("one", TableManager.String(1));
    }

    [Fact]
    public void A_full_disk_is_reported_and_the_game_goes_on()
    {
        Offer(3 << 20, 2);
        // This must come before the first download, as the link can only be created while the
        // store folder does not exist. The icon of at least 3 MiB cannot fit on the disk of 1 MiB.
        using var disk = MountSmallDisk(Store);
        // Where no such disk can be made, the test ends here and counts as passed.
        if (disk is null)
        {
            return;
        }

        Configure();
        Check();
        PatchManager.Instance.UpdatePatch();
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST);
        Assert.Contains(_game.Log.Infos, line => line.Contains("No space left on device"));
        Assert.True(PatchManager.Instance.IsDiskFull);
        Assert.DoesNotContain(Directory.GetFiles(Store), f => f.EndsWith("zip"));

        // The file system vanishes with its process, which leaves a link to nothing. Deleting the
        // link lets the next UpdatePatch create a real folder in its place.
        disk.Kill();
        disk.WaitForExit();
        File.Delete(Store);
        PatchManager.Instance.UpdatePatch();
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.END);
    }

    [Fact]
    public void Files_that_cannot_be_downloaded_are_reported()
    {
        // With the server gone the loaders differ: the environment config reports a failure, while
        // the partial connect config reports success with an empty body. The check for patches
        // ends in a state of its own, ERROR_PATCHINFO.
        _server.Dispose();
        bool? result = null;
        ConfigLoader.Instance.GetDownLoadConfig(ConfigLoader.eType.Envrionment, (isSuccess, _) => result = isSuccess);
        _game.UntilInRealTime(() => result is not null);
        Assert.False(result);
        Assert.Equal(21, _game.Log.Infos.Count(line => line.StartsWith("WebException")));

        result = null;
        ConfigLoader.Instance.GetDownLoadParticialConnectConfig((isSuccess, body) => result = isSuccess && body.Length == 0);
        _game.UntilInRealTime(() => result is not null);
        Assert.True(result);

        DataContainer.Instance.InitAssetBundleURL(_server.Address, "", "manifest.json", false);
        PatchManager.Instance.CheckPatchInfo(_states.Add);
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.ERROR_PATCHINFO);
    }

    /// <summary>
    /// The name and the hash are checked separately: the first row has a bad name with a good hash,
    /// the second the reverse, and either is enough to refuse the entry.
    /// </summary>
    [Theory]
    [InlineData("../evil.zip", "00112233445566778899aabbccddeeff")]
    [InlineData("icon.zip", "../../../../etc/passwd")]
    public void Names_from_outside_can_not_leave_the_folder(string name, string hash) =>
        Assert.False(new AssetBundleData(name, hash, 0).IsValid);

    // ---- The login sequence

    private ServerProcess Start() =>
        Task.Run(() => ServerProcess.Start(Path.Combine(_folder, "accounts"), Content)).GetAwaiter().GetResult();

    /// <summary>
    /// Acts like closing and reopening the game. The old manager is destroyed and a step is run
    /// before Begin sets up the new start, and the states are emptied so that no wait sees an old
    /// END. The loaded Config stays, so Check works afterwards without Configure.
    /// </summary>
    private void Restart()
    {
        TableManager.ClearData();
        DataContainer.Instance.ClearAssetBundleDataList();
        PatchManager.Instance.Node.Destroy();
        _game.Step();
        _states.Clear();
        GameStart.Begin(_game.App, GameStart.Options with { ServerAddress = _server.Address });
    }

    /// <summary>
    /// Loads the four configs one after another, each fully in place before the next is requested.
    /// Check depends on the environment values and the CRC list from here.
    /// </summary>
    private void Configure()
    {
        var loader = ConfigLoader.Instance;
        Get(call => loader.GetDownLoadConfig(ConfigLoader.eType.Envrionment, call), Config.InitEnvironmentConfig);
        Get(loader.GetDownLoadParticialConnectConfig, Config.InitParticialConnectConfig);
        Get(loader.GetAssetBundleCRCConfig, Config.InitAssetCRCConfig);
        Get(call => loader.GetDownLoadConfig(ConfigLoader.eType.Connect, call), Config.InitConnectConfig);
    }

    private void Get(Action<ConfigLoader.ResultDownLoadConfig> start, Action<string> use)
    {
        var isThere = false;
        start((isSuccess, body) =>
        {
            Assert.True(isSuccess);
            // The body is put to use before the flag is set, so the config is ready when Get
            // returns. A failed download fails the test inside the callback.
            use(body);
            isThere = true;
        });
        _game.UntilInRealTime(() => isThere);
    }

    private void Check()
    {
        // The CRC list and the addresses must be set before CheckPatchInfo starts. The wait ends
        // when the list of needed bundles is known; nothing has been downloaded by then.
        PatchManager.Instance.SetCRC(Config._dicAssetCRCConfig);
        DataContainer.Instance.InitAssetBundleURL(Config.GetEnvironmentConfig("PATCH_BASE_URL"),
            Config.GetEnvironmentConfig("PATH_ANDROID"), Config.GetEnvironmentConfig("PATH_MANIFEST_ANDROID"), false);
        PatchManager.Instance.CheckPatchInfo(_states.Add);
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.GET_PATCH_CHECK);
    }

    /// <summary>
    /// May only be called when something is to be fetched, as it asserts that first. It returns
    /// when all of it is stored.
    /// </summary>
    private void Fetch()
    {
        Assert.True(PatchManager.Instance.CheckExistPatch());
        PatchManager.Instance.UpdatePatch();
        _game.UntilInRealTime(() => _states[^1] == PATCH_STATE.END);
    }

    private void Load()
    {
        var isLoaded = false;
        // The bundles must be loaded before LoadData, which reads the tables out of them.
        DataContainer.Instance.PreLoadAssetBundleStart(() => isLoaded = true);
        _game.UntilInRealTime(() => isLoaded);
        TableManager.Instance.LoadData();
        Assert.Empty(_game.Log.Errors);
    }

    // ---- What the server offers

    private void Offer(int iconBytes, int levels)
    {
        // Random bytes hardly shrink in the zip, so the size given here decides the size of the
        // download. The fixed seed gives the same bytes for the same size.
        var noise = new byte[iconBytes];
        new Random(1).NextBytes(noise);
        TestZip.Write(Path.Combine(Patch, "icon.zip"), ("Icon/noise.txt", Convert.ToBase64String(noise)));
        TestZip.Write(Path.Combine(Patch, "xmlconvert.zip"), ("XmlConvert/Language.xml", "<Root><Row id='1' english='one'/></Root>"),
            ("XmlConvert/TeamLevel.xml",
                $"<Root>{string.Concat(Enumerable.Range(1, levels).Select(i => $"<Row teamLevel='{i}' teamExp='{i}'/>"))}</Root>"));
        // Size, hash and CRC are taken from the zips just written, so the manifest comes last. The
        // hash is the first 16 bytes of the SHA-256, written as 32 hex digits.
        var list = Directory.GetFiles(Patch, "*.zip").Order().Select(file => (file, bytes: File.ReadAllBytes(file))).Select(f => new BundleEntry
        {
            Name = Path.GetFileName(f.file),
            Size = f.bytes.Length,
            Hash = Convert.ToHexStringLower(SHA256.HashData(f.bytes).AsSpan(0, 16)),
            Crc = Crc32.HashToUInt32(f.bytes),
        });
        File.WriteAllBytes(Path.Combine(Patch, "manifest.json"),
            JsonSerializer.SerializeToUtf8Bytes(new BundleList { Bundles = [.. list] }, FilesJson.Default.BundleList));
    }

    private static void Alter(string file)
    {
        // Flips one bit in the middle and keeps the length, so the damage can be found only
        // through the content, not through the size.
        var bytes = File.ReadAllBytes(file);
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>
    /// Makes the folder a file system of one megabyte, which goes away with the returned process. On Linux every user may mount one in a
    /// namespace of his own, and reaches it through a process in there. Null on other systems, and in containers that forbid it.
    /// </summary>
    private static Process? MountSmallDisk(string folder)
    {
        if (!OperatingSystem.IsLinux())
        {
            return null;
        }

        // "cat" ends with this process, too.
        const string mount = "mount -t tmpfs -o size=1m tmpfs /tmp && echo mounted && exec cat";
        // Mapping the user to root inside the new namespace is what permits the mount. The
        // redirected input never gets any data, so "cat" waits and keeps the namespace alive.
        var disk = Process.Start(new ProcessStartInfo("unshare", ["--map-root-user", "--mount", "sh", "-c", mount])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Waits for the word "mounted". If the mount fails, the chain stops before it, the output
        // closes and the result is null.
        if (disk.StandardOutput.ReadLine() is null)
        {
            disk.Dispose();
            return null;
        }

        // Each command in the chain replaces the one before it, so the id of the started process
        // is that of "cat", and its root in /proc leads to the small disk, which is mounted only
        // in there.
        File.CreateSymbolicLink(folder, $"/proc/{disk.Id}/root/tmp");
        return disk;
    }
}
