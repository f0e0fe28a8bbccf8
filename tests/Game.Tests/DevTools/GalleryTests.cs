/*
 * Runs the gallery scene in an App that really draws, first page by page and then template by
 * template, and reads the shared GameLog afterwards. xUnit builds a new instance for each test
 * case, so every page gets its own folder, app and log. Dispose closes the app before it deletes
 * the folder that the app works in.
 */
namespace Brimoth.Game.Tests;

/// <summary>Whatever the gallery shows must come up, move and go away without an error in the log.</summary>
public sealed class GalleryTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-test").FullName;
    private readonly GameLog _log = new();
    private readonly App _app;
    private readonly GalleryScene _gallery;

    public GalleryTests()
    {
        _app = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = _log }) { Draws = true };
        _gallery = GalleryScene.Begin(_app, BuiltContent.Folder);
    }

    public static TheoryData<string> Pages => [.. GalleryScene.Pages.Select(p => p.Name)];

    public void Dispose()
    {
        _app.Dispose();
        TestTables.Clear();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_runs(string name)
    {
        _gallery.Show($"gallery/{name}");
        Step(120);
        Assert.Empty(_log.Errors);
        // A page that logs nothing because it draws nothing would pass the check above, so at
        // least one quad is asked for.
        Assert.True(_app.DrawList.QuadCount > 0);
    }

    [Fact]
    public void Every_template_of_the_bundles_comes_up()
    {
        Assert.NotEmpty(GalleryScene.Templates);
        foreach (var name in GalleryScene.Templates)
        {
            _gallery.Show(name);
            Step(3);
        }

        Assert.Empty(_log.Errors);
    }

    private void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            _app.Step(1 / 60f);
        }
    }
}
