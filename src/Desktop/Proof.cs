using System.Diagnostics;
using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>
/// Watches the window until it shows a picture, maybe one of a certain scene, saves that, and ends the game. On the way it
/// presses what a new player has to press.
/// </summary>
internal sealed class Proof
{
    private const int FramesBetweenChecks = 30;
    private const int PixelsBetweenSamples = 7;
    private const int MinColors = 200;

    /// <summary>In place of a scene: the main scene once the first stage is won.</summary>
    private const string FirstWin = "FirstWin";

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(240);

    /// <summary>The agreements and the end of the story. Whatever else asks is a fault.</summary>
    private static readonly string[] Presses = ["Msg_MsgBox_Two/Yes", "PolicyBtn1/Agree", "PolicyBtn2/Agree", "Account/Login", "Skip"];

    private readonly App _app;
    private readonly Driver _driver;
    private readonly string _file;
    private readonly string? _scene;
    private readonly long _start = Stopwatch.GetTimestamp();
    private int _frames;
    private int _turn;

    /// <param name="scene">Null takes any.</param>
    public Proof(GameWindow window, App app, string file, string? scene)
    {
        _app = app;
        _driver = new Driver(app);
        _file = file;
        _scene = scene;
        window.Drawn = CheckFrame;
    }

    public bool HasPicture { get; private set; }

    private void CheckFrame(GameWindow window)
    {
        var isTimedOut = Stopwatch.GetElapsedTime(_start) > Timeout;
        var isReached = _scene is null || (IsReached() && !SceneDirector.Instance.IsChangeScene() && window.IsSeen);
        if (isReached && _frames == 0 && _scene is not null)
        {
            Console.WriteLine($"{_scene} is shown.");
        }

        _frames += isReached ? 1 : 0;
        if (!isReached && !isTimedOut)
        {
            // A press takes two calls: down and up.
            _driver.PressSoon(Presses[_turn++ / 2 % Presses.Length]);
            return;
        }

        if (!isTimedOut && _frames % FramesBetweenChecks != 0)
        {
            return;
        }

        var (pixels, width, height) = window.ReadPixels();
        HasPicture = isReached && IsPicture(pixels);
        if (HasPicture || isTimedOut)
        {
            File.WriteAllBytes(_file, Images.EncodePng(width, height, pixels));
            Console.WriteLine(HasPicture ? $"Frame {_app.Frame} shows a picture." : $"No frame showed a picture.\n{Driver.Describe(_app)}");
            _app.Quit();
        }
    }

    private bool IsReached() => _scene == FirstWin
        ? _app.Scenes.Current == SceneNames.Main && StageManager.Instance.IsClear(worldId: 1, stage: 1)
        : _app.Scenes.Current == _scene;

    /// <summary>More colours than plain fills and a fade would give.</summary>
    private static bool IsPicture(byte[] pixels)
    {
        var colors = new HashSet<int>();
        for (var i = 0; i < pixels.Length && colors.Count < MinColors; i += 4 * PixelsBetweenSamples)
        {
            colors.Add((pixels[i] << 16) | (pixels[i + 1] << 8) | pixels[i + 2]);
        }

        return colors.Count >= MinColors;
    }
}
