using System.Diagnostics;
using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>Watches the window until it shows a picture, saves that, and ends the game.</summary>
internal sealed class Proof
{
    private const int FramesBetweenLooks = 30;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);
    private readonly App _app;
    private readonly string _file;
    private readonly long _start = Stopwatch.GetTimestamp();
    private int _frames;

    public Proof(GameWindow window, App app, string file)
    {
        _app = app;
        _file = file;
        window.Drawn = Look;
    }

    public bool HasPicture { get; private set; }

    private void Look(GameWindow window)
    {
        if (++_frames % FramesBetweenLooks != 0)
        {
            return;
        }

        var isLate = Stopwatch.GetElapsedTime(_start) > Patience;
        var (pixels, width, height) = window.ReadPixels();
        HasPicture = IsPicture(pixels);
        if (HasPicture || isLate)
        {
            File.WriteAllBytes(_file, Images.EncodePng(width, height, pixels));
            _app.Log.Info(HasPicture ? $"Frame {_app.Frame} shows a picture." : "No frame showed a picture.");
            _app.Quit();
        }
    }

    /// <summary>More colours than plain fills and a fade would give.</summary>
    private static bool IsPicture(byte[] pixels)
    {
        var colors = new HashSet<int>();
        for (var i = 0; i < pixels.Length && colors.Count < 200; i += 4 * 7)
        {
            colors.Add((pixels[i] << 16) | (pixels[i + 1] << 8) | pixels[i + 2]);
        }

        return colors.Count >= 200;
    }
}
