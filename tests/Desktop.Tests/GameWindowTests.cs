/*
 * Runs a GameWindow frame by frame against a real App, with a Cover over it, and watches when the
 * cover goes and when textures are released. RealTime.Until drives RunOneFrame until a condition
 * holds, as loading and uploading may take several frames. Each test has a temporary data folder
 * of its own, deleted after the window, cover and app are disposed.
 */
using System.Diagnostics;

namespace Brimoth.Desktop.Tests;

/// <summary>The real window, for as long as a test takes.</summary>
public sealed class GameWindowTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-window").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_way_back_to_the_title_frees_the_pictures_of_the_game()
    {
        if (OperatingSystem.IsMacOS())
        {
            // Windows belong to the main thread there.
            return;
        }

        var device = new DesktopDevice();
        using var app = new App(new AppOptions { DataFolder = _folder, Device = device });
        var picture = new Texture("field", 300, 300, static () => new byte[300 * 300 * 4]);
        var isTitleDue = false;
        using var cover = new Cover(_folder);
        using var window = new GameWindow(app, device, () => app.Root.AddChild("Field").Add<UITexture>().Texture = picture)
        {
            Cover = cover,
            IsTitleDue = () => isTitleDue,
            IsCovered = () => isTitleDue,
        };
        // The picture must have a handle first; otherwise the null check at the end would pass
        // without anything having been freed.
        RealTime.Until(() => cover.IsGone && picture.Handle is not null, window.RunOneFrame);

        isTitleDue = true;
        // A single frame has to be enough to release the handle.
        window.RunOneFrame();
        Assert.Null(picture.Handle);
    }

    [Fact]
    public void The_cover_stays_until_the_game_shows_something()
    {
        if (OperatingSystem.IsMacOS())
        {
            return;
        }

        using var app = new App(new AppOptions { DataFolder = _folder });
        using var cover = new Cover(_folder);
        using var window = new GameWindow(app, new DesktopDevice(), static () => { }) { Cover = cover };
        var start = Stopwatch.GetTimestamp();
        // A whole second of frames with nothing in the tree, so that a cover that goes by time or
        // by frame count is caught.
        RealTime.Until(() => Stopwatch.GetElapsedTime(start).TotalSeconds > 1, window.RunOneFrame);
        Assert.False(cover.IsGone);

        // The same window now gets a picture, which shows that the cover was waiting for content
        // and was not simply stuck.
        app.Root.AddChild("Field").Add<UITexture>().Texture = new Texture("field", 300, 300, static () => new byte[300 * 300 * 4]);
        RealTime.Until(() => cover.IsGone, window.RunOneFrame);
    }
}
