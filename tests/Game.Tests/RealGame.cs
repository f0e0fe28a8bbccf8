using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Brimoth.Game.Tests;

/// <summary>For tests of the start and of kills: the real title and login, with a server process of its own.</summary>
public abstract class RealGame : IDisposable
{
    protected readonly string _folder = Directory.CreateTempSubdirectory("brimoth-real").FullName;
    protected readonly GameLog _log = new();

    /// <summary>Texts of the boxes that came on the way.</summary>
    protected readonly List<string> _boxes = [];

    protected LocalServer _server;
    protected App _app;
    protected Driver _player;

    /// <summary>What answers the questions on the way.</summary>
    protected string[] _presses = ["Msg_MsgBox_Two/Yes", "Msg_MsgBox_One/Close", "PolicyBtn1/Agree", "PolicyBtn2/Agree", "Skip"];
    private int _turn;

    protected RealGame() => Open();

    /// <summary>The text of the open box; null without one.</summary>
    protected string? Box => _app.Root.Below("Msg_MsgBox_One")?.Child("Msg")?.Get<UILabel>()?.Text;

    /// <summary>Begins with what lies in the folder.</summary>
    /// <param name="serverGate">The game finds no server before this is completed.</param>
    [MemberNotNull(nameof(_app), nameof(_player), nameof(_server))]
    protected void Open(bool isDev = false, Task? serverGate = null)
    {
        Web.Running = 0;
        _server = new LocalServer(Path.Combine(_folder, "server"), BuiltContent.Folder, isDev);
        _app = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = _log });
        _player = new Driver(_app);
        GameStart.Play(_app, new GameOptions
        {
            ContentFolder = BuiltContent.Folder,
            ServerAddress = "",
            FindServer = serverGate is null ? _server.Find : () => serverGate.ContinueWith(_ => _server.Find(), TaskScheduler.Default).Unwrap(),
            IsDev = isDev,
        });
    }

    protected void Close()
    {
        _app.Dispose();
        _server.Dispose();
    }

    protected void KillServer()
    {
        using var process = Process.GetProcessById(_server.Running!.Id);
        process.Kill();
        process.WaitForExit();
    }

    protected void Return(bool isForced = true)
    {
        WebConnector.Stop();
        Action<string, SceneDirector.LoadingType> change = isForced ? SceneDirector.Instance.ForceChangeScene : SceneDirector.ChangeScene;
        change(SceneNames.Title, SceneDirector.LoadingType.FadeEffect);
        _player.StepUntil(() => _app.Scenes.Current == SceneNames.Title, "the title scene is back", 5);
    }

    /// <summary>Plays on, answering whatever asks, until the main scene runs.</summary>
    protected void Arrive() => Until(() => _app.Scenes.Current == SceneNames.Main && !SceneDirector.Instance.IsChangeScene(), "the main scene", PressOn);

    /// <summary>Closes what greets a new player, and waits until the battle's banner is over.</summary>
    protected void DismissGreetings() => Until(
        () => MainScene.CurrentBattle?.IsPlaying == true && !PopupManager.Instance.CheckOpenPopup()
            && _player.CanPress(_player.WaitFor("TopMenu/Menu")),
        "the main scene takes presses",
        () => PopupManager.Instance.CloseTopPopup());

    /// <summary>Answers whatever asks.</summary>
    protected void PressOn()
    {
        if (Box is { } text && _boxes.LastOrDefault() != text)
        {
            _boxes.Add(text);
        }

        _player.PressSoon(_presses.Length > 0 ? _presses[_turn++ / 2 % _presses.Length] : "");
    }

    /// <summary>
    /// Goes on frame by frame until something is true. The game's time stands still while the server starts or works, so that a slow
    /// machine changes nothing.
    /// </summary>
    protected void Until(Func<bool> isTrue, string what, Action? each = null) => RealTime.Until(
        isTrue,
        () =>
        {
            each?.Invoke();
            if (Web.Running > 0 || _server is { Running: null, HasFailed: false })
            {
                _app.Step(0);
            }
            else
            {
                _player.Step();
            }
        },
        () => $"{what}\n{string.Join('\n', _log.Errors)}\n{Driver.Describe(_app)}");

    public virtual void Dispose()
    {
        Close();
        Statics.Restore();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
