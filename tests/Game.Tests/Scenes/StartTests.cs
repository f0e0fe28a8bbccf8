using System.Diagnostics;

namespace Brimoth.Game.Tests;

/// <summary>The road from the first frame to the main scene, against the real server.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-start").FullName;
    private readonly List<string> _steps = [];
    private readonly List<string> _boxes = [];
    private readonly TestLog _log = new();
    private readonly LocalServer _server;
    private readonly App _app;
    private readonly Driver _player;
    private string _killAt = "";
    private string[] _presses = ["Msg_MsgBox_Two/Yes", "Msg_MsgBox_One/Close", "PolicyBtn1/Agree", "PolicyBtn2/Agree", "Skip"];

    public StartTests()
    {
        _server = new LocalServer(Path.Combine(_folder, "server"), TestGame.Content);
        _app = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = _log });
        _player = new Driver(_app);
        StartWatch.Began = step =>
        {
            _steps.Add(step);
            if (step.Length > 0 && step == _killAt && _server.Running is { } server)
            {
                _killAt = "";
                using var process = Process.GetProcessById(server.Id);
                process.Kill();
                process.WaitForExit();
            }
        };
        GameStart.Play(_app, new GameOptions { ContentFolder = TestGame.Content, ServerAddress = "", FindServer = _server.Find });
    }

    [Fact]
    public void A_new_player_reaches_the_main_scene_and_so_he_does_when_the_server_dies_at_any_step()
    {
        Arrive();
        var user = Global.Instance._User._id;
        Assert.True(user > 0);
        Assert.Empty(_log.Errors);

        foreach (var step in _steps.Distinct().Where(step => step.Length > 0 && step != "main scene").ToList())
        {
            _boxes.Clear();
            if (step == "download")
            {
                Directory.Delete(Path.Combine(_folder, "bundles"), recursive: true);
            }

            _killAt = step;
            Return(SceneDirector.Instance.ForceChangeScene);
            Arrive();
            Assert.Equal("", _killAt);
            Assert.Equal(user, Global.Instance._User._id);
            Assert.DoesNotContain("", _boxes);
        }
    }

    /// <summary>The player who comes back sees neither terms nor story, whatever the clock of his machine says.</summary>
    [Theory]
    [InlineData(-20)]
    [InlineData(0)]
    [InlineData(20)]
    public void A_known_player_is_asked_nothing(int yearsOff)
    {
        Util.UtcNow = () => DateTime.UtcNow.AddYears(yearsOff);
        Arrive();
        _presses = [];

        // The title scene is done before the fade into it is.
        Return(SceneDirector.ChangeScene);
        Arrive();
        Assert.Empty(_log.Errors);

        // The game clock is the server's.
        Assert.InRange(Util.GetCurrentTime() - DateTime.UtcNow.AddHours(9), TimeSpan.FromMinutes(-1), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void A_step_that_stands_still_is_named_and_leads_back_to_the_title()
    {
        // The frames run on much faster than the server can start.
        _player.StepUntil(() => _app.Root.Below("Msg_MsgBox_One") is not null, "the box opens", StartWatch.Patience + 5);
        Assert.Contains(_log.Errors, line => line.Contains("\"server\""));
        Arrive();
    }

    [Fact]
    public void The_bar_and_its_menu_answer_presses()
    {
        Arrive();
        _player.Step(30);
        Assert.Equal("1-1", _player.WaitFor("Stage/Number").Get<UILabel>()!.Text);
        _player.Press("TopMenu/Menu");
        _player.WaitFor("MenuList/Grid/PowerSave", 1);
        _player.Step(20);
        _player.Press(Key.Escape);
        _player.StepUntil(() => _player.Find("MenuList") is null, "the menu list closes", 1);
        _player.Press("TopCharacterInfo/CreateName");
        Assert.True(PopupManager.IsOpen<PopupNameInput>());
        Assert.Empty(_log.Errors);
    }

    /// <summary>The reason stands in the box of the title scene; the saved games stay as they are.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_server_that_can_not_start_says_why(bool isSecondWindow)
    {
        var data = Path.Combine(_folder, isSecondWindow ? "server" : "damaged");
        SpinWait.SpinUntil(() => _server.Running is not null, TimeSpan.FromSeconds(30));
        if (!isSecondWindow)
        {
            Directory.CreateDirectory(data);
            File.WriteAllText(Path.Combine(data, "accounts.db"), new string('x', 10000));
        }

        using var second = new LocalServer(data, TestGame.Content);
        var start = second.Find();
        SpinWait.SpinUntil(() => start.IsCompleted, TimeSpan.FromSeconds(30));
        Assert.Contains($"The accounts in {data}", start.Exception?.GetBaseException().Message);
    }

    public void Dispose()
    {
        StartWatch.Began = null;
        Util.UtcNow = () => DateTime.UtcNow;
        _app.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Return(Action<string, SceneDirector.LoadingType> change)
    {
        WebConnector.Stop();
        change("Title", SceneDirector.LoadingType.FadeEffect);
        _player.StepUntil(() => _app.Scenes.Current == "Title", "the title scene is back", 5);
    }

    /// <summary>Plays on, answering whatever asks, until the main scene runs.</summary>
    private void Arrive()
    {
        var turn = 0;
        for (var clock = Stopwatch.StartNew(); _app.Scenes.Current != "Main" || SceneDirector.Instance.IsChangeScene();)
        {
            if (_app.Root.Below("Msg_MsgBox_One")?.Child("Msg")?.Get<UILabel>() is { } text && _boxes.LastOrDefault() != text.Text)
            {
                _boxes.Add(text.Text);
            }

            _player.PressSoon(_presses.Length > 0 ? _presses[turn++ / 2 % _presses.Length] : "");
            _player.Step();
            Thread.Sleep(1);
            if (clock.Elapsed > TimeSpan.FromSeconds(30))
            {
                throw new DriverException($"The main scene never came. Steps: {string.Join(", ", _steps.TakeLast(10))}\n{string.Join('\n', _log.Errors)}", _app);
            }
        }
    }
}
