/*
 * Tests how ResManager finds texts, objects, atlases and textures, and how DownLoadTexture
 * fetches, caches and replaces pictures from the web. xUnit builds the class anew for each test,
 * so each gets its own temporary folder, with a builtin.zip written before the game starts on it.
 * The lookups go through static instances such as DataContainer.Instance, which the constructor
 * and the tests fill by hand. The web tests run against the nested Pictures server on loopback and
 * step the game by UntilInRealTime, since answers arrive by the wall clock.
 */
using System.Net;
using System.Text;

namespace Brimoth.Game.Tests;

public sealed class ResourceTests : IDisposable
{
    /// <summary>
    /// One picture serves twice, as default_friend.png in the pack and as the body for banner.png.
    /// A test therefore recognises the default by the texture object and not by its look.
    /// </summary>
    private static readonly byte[] Dot = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-resources").FullName;
    private readonly TestGame _game;

    public ResourceTests()
    {
        // Written before TestGame is given the folder, so the pack is there whenever the game
        // opens it. In Box only label B names a font, which the test of fonts relies on.
        TestZip.Write(Path.Combine(_folder, "builtin.zip"),
            ("Common/default_friend.png", Dot), ("Common/word.txt", Text("built in")), ("Common/only.txt", Text("only built in")),
            ("Common/Box.node", Text("<Node><Label name='A' text='a'/><Label name='B' text='b' font='20 Font/Default_Bold'/></Node>")));
        _game = new TestGame(_folder);
        foreach (var font in new[] { "Default_Dynamic", "Default_Bold", "JapaneseFont" })
        {
            // The pack above holds no fonts, so they are registered by hand. Only their names are
            // compared.
            DataContainer.Instance.AddData("Font/", font, typeof(Font), new Font(font, []));
        }
    }

    public void Dispose()
    {
        // The game goes first: a file that it still holds open would keep the folder from being
        // deleted on Windows.
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Bundles_come_before_the_built_in_pack()
    {
        // Neither Common/Patch/ nor the empty folder has a word of its own, yet both yield the one
        // in Common/. Popup/ gets null, so this fallback isn't granted to every folder.
        Assert.Equal("built in", Read("Common/Patch/", "word"));
        Assert.Equal("built in", Read("", "word"));
        Assert.Null(Read("Popup/", "word"));

        var container = DataContainer.Instance;
        // Drops the text that the reads above have loaded. Without this the built-in word would
        // still be held and the bundle's would not show.
        container.ClearData();
        container.InitAssetBundleURL("http://127.0.0.1:9/", "", "manifest.json", false);
        var common = new AssetBundleData("common.zip", new string('0', 32), 0);
        container.AddAssetBundleData(common);
        container.AddAssetBundleData(new AssetBundleData("gone.zip", new string('1', 32), 0));
        // A file placed where the store looks for common.zip spares its download, so only gone.zip
        // has to be fetched. That fails with a single logged error, and loading still reports its
        // end.
        TestZip.Write(container.Store.FileOf(common), ("Common/word.txt", "fresh"));
        var isLoaded = false;
        container.PreLoadAssetBundleStart(() => isLoaded = true);
        _game.UntilInRealTime(() => isLoaded);
        Assert.Contains("gone.zip", Assert.Single(_game.Log.Errors));
        // The bundle has no "only", so that text comes from the pack: the search goes on for each
        // entry, and a bundle doesn't hide the whole folder.
        Assert.Equal(("fresh", "only built in"), (Read("Common/", "word"), Read("Common/", "only")));

        // What was found once stays, whatever becomes of its bundle.
        var word = ResManager.GetText("Common/", "word");
        container.ClearData("common.zip");
        Assert.Same(word, ResManager.GetText("Common/", "word"));
        static string? Read(string folder, string name) => ResManager.GetText(folder, name)?.ReadText();
    }

    [Fact]
    public void Labels_take_the_font_of_the_language()
    {
        Assert.Equal("Default_Dynamic Default_Bold", Fonts());
        // Label A names no font and goes from Default_Dynamic to JapaneseFont; B names
        // Default_Bold and keeps it.
        Option.SetLanguage(SupportLanguage.Language.Japanese);
        Assert.Equal("JapaneseFont Default_Bold", Fonts());
        static string Fonts() => string.Join(' ', ResManager.GetObject("Common/", "Box")!.AllBelow<UILabel>().Select(l => l.Font?.Name));
    }

    [Fact]
    public void An_atlas_is_found_by_its_template_too()
    {
        var atlas = new Atlas("Icons", 1, [], new Dictionary<string, AtlasSprite>());
        DataContainer.Instance.AddData("Common/", "Icons", typeof(Atlas), atlas);
        // GetAtlas is given the template's name, with Prefab_ in front, and GetAtlasAsset the bare
        // one. Both must return the registered object itself, not an equal copy.
        Assert.Same(atlas, ResManager.GetAtlas("Common/", "Prefab_Icons"));
        Assert.Same(atlas, ResManager.GetAtlasAsset("Common/", "Icons"));
    }

    [Fact]
    public void A_picture_from_the_web_is_cached_for_a_day_or_replaced_by_the_default()
    {
        using var server = new Pictures();
        var good = server.Address + "banner.png";
        var widget = Widget();
        DownLoadTexture.Instance.Add(good, widget, true);
        // Twelve steps pass and the server has counted nothing, so Add doesn't send its request at
        // once.
        _game.Step(12);
        Assert.Equal(0, server.Count);
        _game.UntilInRealTime(() => widget.Texture is not null);
        // A downloaded picture fades in: its alpha is below a half when the texture appears and 1
        // after the wait.
        Assert.True(widget.Alpha < 0.5f);
        _game.Wait(1);
        Assert.Equal(1, widget.Alpha);

        // From memory: at once and without a fade.
        var second = Widget();
        DownLoadTexture.Instance.Add(good, second, true);
        _game.UntilInRealTime(() => second.Texture is not null);
        Assert.Equal((1, 1), (second.Alpha, server.Count));

        // The copy lasts a day.
        var data = _game.App.Options.DataFolder;
        // The result tells whether a usable copy exists, and the out parameter gives its path. Age
        // is judged by the file's last write time, which the test sets back instead of waiting.
        Assert.True(DownLoadTexture.Instance.GetFullFileUrl(data, good, out var path));
        Assert.NotNull(DownLoadTexture.LoadTexture(path));
        // A day has 86,400 seconds. Ten less leaves room for the time that passes before the
        // check; at the full day the copy is refused, and the same call deletes the file.
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddSeconds(-86_390));
        Assert.True(DownLoadTexture.Instance.GetFullFileUrl(data, good, out _));
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddSeconds(-86_400));
        Assert.False(DownLoadTexture.Instance.GetFullFileUrl(data, good, out _));
        Assert.False(File.Exists(path));

        // What can't be had shows the default picture from then on, and leaves no copy.
        var bad = server.Address + "missing.png";
        // The first round asks the server and is refused; the second must be served without
        // asking. Count then ends at 2, one for banner.png and one for missing.png.
        for (var i = 0; i < 2; i++)
        {
            var widgetOfBad = Widget();
            DownLoadTexture.Instance.Add(bad, widgetOfBad, true);
            _game.UntilInRealTime(() => widgetOfBad.Texture is not null);
            Assert.Same(ResManager.GetTexture2D("Common/", "default_friend"), widgetOfBad.Texture);
        }

        Assert.Equal(2, server.Count);
        Assert.False(DownLoadTexture.Instance.GetFullFileUrl(data, bad, out _));
        // An address that climbs upwards by ".." gets no file name. Since path held a real one
        // until here, the empty string below shows that the call has overwritten it.
        Assert.False(DownLoadTexture.Instance.GetFullFileUrl(data, "http://host/a.png/../../../x", out path));
        Assert.Equal("", path);
    }

    [Fact]
    public void Pictures_from_the_web_are_shown_though_the_device_keeps_no_copies()
    {
        using var server = new Pictures();
        // A file now stands at the path of the cache folder, so no directory can be made there.
        File.WriteAllText(Path.Combine(_game.App.Options.DataFolder, "downloadTexture"), "in the folder's place");
        foreach (var name in (string[])["first.png", "second.png"])
        {
            var widget = Widget();
            DownLoadTexture.Instance.Show(server.Address + name, widget);
            _game.UntilInRealTime(() => widget.Texture is not null);
        }

        Assert.Equal(2, server.Count);
    }

    [Fact]
    public void A_refused_range_is_an_error_when_no_range_was_asked_for()
    {
        // Answers 416 to a request that named no range. Code that resumes downloads may take 416
        // to mean that nothing is left to fetch, which would turn this failure into an empty
        // success.
        using var server = new Pictures { Refusal = HttpStatusCode.RequestedRangeNotSatisfiable };

        var download = WebFiles.GetBytes(server.Address + "missing.png");
        _game.UntilInRealTime(() => download.IsCompleted);

        // A faulted task wraps its error in an AggregateException, hence InnerException. The count
        // of 1 below shows that the request isn't repeated.
        Assert.IsType<HttpRequestException>(download.Exception?.InnerException);
        Assert.Equal(1, server.Count);
    }

    /// <summary>
    /// Makes a new node for each call, so Texture starts out null and waiting for it means
    /// something.
    /// </summary>
    private UITexture Widget() => _game.App.Root.AddChild("Picture").Add<UITexture>();

    private static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>Serves one picture and counts what it is asked for.</summary>
    private sealed class Pictures : IDisposable
    {
        private readonly HttpListener _listener = new();

        public Pictures()
        {
            // Port 0 lets the system pick a free port, which an HttpListener prefix can't do. The
            // using block frees the port again before the HttpListener binds it.
            using (var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
            }

            _listener.Prefixes.Add(Address);
            _listener.Start();
            // The task is dropped on purpose of the loop's end: closing the listener makes the
            // pending GetContextAsync throw, and that exception stays in the task instead of
            // failing a test.
            _ = Serve();
        }

        public string Address { get; }

        public int Count { get; private set; }

        /// <summary>
        /// Read at each request, not at the start, because the constructor already runs Serve
        /// before an initializer can set this.
        /// </summary>
        public HttpStatusCode Refusal { get; init; } = HttpStatusCode.NotFound;

        public void Dispose() => _listener.Close();

        private async Task Serve()
        {
            while (_listener.IsListening)
            {
                var context = await _listener.GetContextAsync().ConfigureAwait(false);
                // Counted before the answer goes out, so a client that has its answer has been
                // counted. Only the exact path /banner.png gets 200 and the picture; the rest get
                // Refusal and an empty body.
                Count++;
                context.Response.StatusCode = context.Request.Url!.AbsolutePath == "/banner.png" ? 200 : (int)Refusal;
                context.Response.OutputStream.Write(context.Response.StatusCode == 200 ? Dot : []);
                context.Response.Close();
            }
        }
    }
}
