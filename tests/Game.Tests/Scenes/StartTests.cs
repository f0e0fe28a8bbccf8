/*
 * Drives a game from its start to the main scene while its server is killed, damaged, held up or
 * already open elsewhere. The helpers of RealGame do the driving: Arrive goes on to the main
 * scene, Return goes back towards the title, and Close with Open begins anew with other options.
 * The constructor hooks StartWatch.Began, which notes the name of each step and can kill the
 * server as a chosen one begins. Tests that need special conditions set them between Close and
 * Open, before the new start runs.
 */
using System.Net;
using System.Net.Sockets;

namespace Brimoth.Game.Tests;

/// <summary>The road from the first frame to the main scene, against the real server.</summary>
public sealed class StartTests : RealGame
{
    private readonly List<string> _steps = [];
    /// <summary>
    /// The step at which the server is to die. It is empty while no kill is armed, and is emptied
    /// again as the kill happens, which is how the test knows that it did.
    /// </summary>
    private string _killAt = "";

    /// <summary>
    /// A kill needs a running server. If the step begins without one, the kill stays armed for the
    /// next time that step comes.
    /// </summary>
    public StartTests() => StartWatch.Began = step =>
    {
        _steps.Add(step);
        if (step.Length > 0 && step == _killAt && _server.Running is not null)
        {
            // Emptied before the kill, so that a step which begins because of it can not kill a
            // second time.
            _killAt = "";
            KillServer();
        }
    };

    [Fact]
    public void A_new_player_reaches_the_main_scene_and_so_he_does_when_the_server_dies_at_any_step()
    {
        Arrive();
        var user = Global.Instance._User._id;
        Assert.True(user > 0);
        Assert.Contains("download", _steps);
        Assert.Empty(_log.Errors);

        // The first arrival has filled the list of steps. ToList copies it, because the hook adds
        // to it during the loop, and changing a list while it is enumerated throws.
        foreach (var step in _steps.Distinct().Where(step => step.Length > 0 && step != "main scene").ToList())
        {
            _boxes.Clear();
            if (step == "download")
            {
                // With the bundles in place there would be nothing to download, the step would not
                // come, and the kill would stay armed.
                Directory.Delete(Path.Combine(_folder, "bundles"), recursive: true);
            }

            _killAt = step;
            Return();
            Arrive();
            Assert.Equal("", _killAt);
            // The same id shows that the account outlived the kill, and that no new one was made
            // in its place.
            Assert.Equal(user, Global.Instance._User._id);
            Assert.DoesNotContain("", _boxes);
        }
    }

    /// <summary>Such as "http_proxy" names. It would look for the game's server on its own machine.</summary>
    [Fact]
    public void A_proxy_of_the_system_is_not_asked()
    {
        Close();
        // This default holds for the whole process. It is set while no game is open, so that the
        // start and the chat after it both run with it in place.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        Open();
        Arrive();
        Until(ChatManager.Instance.IsConnect, "the chat is there", PressOn);
    }

    [Fact]
    public void A_server_whose_address_is_taken_after_its_death_is_found_at_another()
    {
        Arrive();
        // Read while the server still runs, as its port is needed after its death.
        var address = new Uri(_server.Running!.Address);
        // A short timeout lets the game notice the silence soon.
        WebConnector.Instance.PingTimeout = TimeSpan.FromSeconds(1);
        KillServer();
        // Holds the old port to the end of the test, so that the next server has to take another
        // one.
        using var taker = new TcpListener(IPAddress.Loopback, address.Port);
        taker.Start();
        Until(() => _app.Scenes.Current == SceneNames.Title, "the title is back", PressOn);
        Arrive();
        Assert.NotEqual(address, new Uri(_server.Running!.Address));
    }

    [Fact]
    public void A_game_that_is_out_of_step_reloads_and_says_so_once()
    {
        Arrive();
        // No equipment has the slot -1. Sending it stands for a client whose state has drifted
        // from the server's, and has to end at the title.
        WebConnector.Add<WWWSetEquip>().Send(req => req._datas = [new Equip { _slot = -1 }]);
        Until(() => _app.Scenes.Current == SceneNames.Title, "the title is back");
        Arrive();
        Assert.Contains(_app.Root.AllBelow<UILabel>(), IsReloadNotice);

        // A second return without any such request: the notice belongs to one reload and must not
        // come again.
        Return();
        Arrive();
        Assert.DoesNotContain(_app.Root.AllBelow<UILabel>(), IsReloadNotice);

        static bool IsReloadNotice(UILabel label) => label.Text == "Your progress was reloaded from the server.";
    }

    [Fact]
    public void A_developer_logs_in_when_he_is_ready()
    {
        Close();
        Open(isDev: true);
        WaitForDeveloper();
        // Nothing is pressed for 3600 steps. The login has to wait that long without a box that
        // complains of a stall.
        _player.Step(60 * 60);
        Assert.Null(Box);
        // Added after the wait, so that it is the press on the login button which lets Arrive get
        // through.
        _presses = [.. _presses, "Account/Login"];
        Arrive();
        Assert.Empty(_log.Errors);
    }

    [Fact]
    public void A_developer_picks_a_configuration_and_logs_in_as_a_guest_of_his_choice()
    {
        Close();
        Open(isDev: true);
        WaitForDeveloper();
        Assert.Equal("KOREA_AOS_DEV", Option.GetOption(Option.OptionType.SelectedConfig, ""));
        _player.Press("Picker/Current");
        _player.Press("ComboList/0");
        Assert.False(SceneDirector.Instance.IsChangeScene());

        // Nobody listens at the other row's address, so the choice is dropped again.
        _player.Press("Picker/Current");
        _player.Press("ComboList/1");
        // The choice is stored at once, before it is known whether a server answers there.
        Assert.Equal("KOREA_AOS_MY_PC", Option.GetOption(Option.OptionType.SelectedConfig, ""));
        Until(() => _app.Scenes.Current == SceneNames.Title, "the title is back");
        WaitForDeveloper();

        // The same by the button that logs in there at once.
        _player.Press("Servers/MyPC");
        Until(() => _app.Scenes.Current == SceneNames.Title, "the title is back");
        WaitForDeveloper();
        Assert.All(_boxes, static box => Assert.StartsWith("No server answers at http://127.0.0.1:47399/", box));
        // Assert.All passes on an empty list, so this line is what proves that the player was told
        // at all.
        Assert.NotEmpty(_boxes);

        _player.Press("InputGuest");
        _player.Step(60);
        _player.Press("Top/Input");
        _player.Type("tester");
        _player.Press(Key.Enter);
        Arrive();
        Assert.Equal("tester", Global.LoginID);
    }

    /// <summary>The player who comes back sees neither terms nor story, whatever the clock of his machine says.</summary>
    [Theory]
    [InlineData(-20)]
    [InlineData(0)]
    [InlineData(20)]
    public void A_known_player_is_asked_nothing(int yearsOff)
    {
        // With -20 the clock of the machine stands twenty years behind. It is set before the first
        // arrival, so both starts run with it.
        Util.UtcNow = () => DateTime.UtcNow.AddYears(yearsOff);
        Arrive();
        // With nothing left to press, terms or a story would hold up the second arrival and fail
        // the test.
        _presses = [];

        // The title scene is done before the fade into it is.
        Return(isForced: false);
        Arrive();
        Assert.Empty(_log.Errors);

        // The game clock is the server's.
        Assert.InRange(Util.GetCurrentTime() - DateTime.UtcNow.AddHours(9), TimeSpan.FromMinutes(-1), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void A_step_that_stands_still_is_named_and_leads_back_to_the_title()
    {
        // The server's start waits for this task, so the step "server" stands still until the test
        // completes it.
        var serverGate = new TaskCompletionSource();
        Close();
        Open(serverGate: serverGate.Task);
        // Allows five more than the stall timeout for the box to open.
        _player.StepUntil(() => Box is not null, "the box opens", StartWatch.StallTimeout + 5);
        Assert.Contains("\"server\"", Box);
        serverGate.SetResult();
        Arrive();
    }

    [Fact]
    public void The_bar_and_its_menu_answer_presses()
    {
        Arrive();
        DismissGreetings();
        Assert.Equal("1-1", _player.WaitFor("Stage/Number").Get<UILabel>()!.Text);
        _player.Press("TopMenu/Menu");
        _player.WaitFor("MenuList/Grid/PowerSave", 1);
        _player.Step(20);
        _player.Press(Key.Escape);
        _player.StepUntil(() => _player.Find("MenuList") is null, "the menu list closes", 1);
        _player.Press("TopCharacterInfo/CreateName");
        Assert.True(PopupManager.IsOpen<PopupNameInput>());

        Option.SetOption(Option.OptionType.SleepModeTime, 1);
        _player.StepUntil(() => SleepMode.IsAsleep, "the game falls asleep", 65);
        Assert.Empty(_log.Errors);
    }

    /// <summary>Also where the machine's own code page lacks the letters of the player's folders.</summary>
    [Fact]
    public void A_server_that_can_not_start_says_why()
    {
        // ISO-8859-1, set below, has the German letters but not the Korean ones, so the path can
        // not be written in that code page.
        var data = Path.Combine(_folder, "Größe 게임");
        Directory.CreateDirectory(data);
        File.WriteAllText(Path.Combine(data, "accounts.db"), new string('x', 10000));
        // The test's own server has to be up before LC_ALL changes, or its process could start
        // with the changed locale too.
        RealTime.Until(() => _server.Running is not null);
        var locale = Environment.GetEnvironmentVariable("LC_ALL");
        Environment.SetEnvironmentVariable("LC_ALL", "en_US.ISO-8859-1");
        try
        {
            using var damaged = new LocalServer(data, BuiltContent.Folder);
            RealTime.Until(() => damaged.HasFailed);
            var start = damaged.Find();
            RealTime.Until(() => start.IsCompleted);
            // The path in the error has to begin with the folder as it was given, so its letters
            // must have come through whole.
            Assert.StartsWith(data, Assert.IsType<ServerStartException>(start.Exception?.GetBaseException()).Path);
        }
        finally
        {
            // The environment belongs to the whole process, so it is put back even when an
            // assertion fails. If the variable was not set before, null removes it again.
            Environment.SetEnvironmentVariable("LC_ALL", locale);
        }
    }

    /// <summary>The server that takes the place of a dead one finds it, and the one after that would go on with the copy.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Accounts_that_are_damaged_during_the_game_give_way_to_their_copy_and_the_player_is_told(bool isOnWayToTitle)
    {
        Arrive();
        var user = Global.Instance._User._id;
        Close();
        Open();
        var accounts = Path.Combine(_folder, "server", ServerProcess.AccountsFile);
        var copy = new FileInfo(Path.Combine(_folder, "server", ServerProcess.AccountsCopy));
        // Asks File.Exists and not the FileInfo, which keeps the first answer it gets and would go
        // on saying that there is no copy.
        Until(() => File.Exists(copy.FullName), "the copy");
        Arrive();
        KillServer();
        // Written once the server is dead, so that the damage is met by the next one that starts.
        File.WriteAllText(accounts, new string('x', 10000));
        if (isOnWayToTitle)
        {
            Return();
        }

        // Calls and pings fail at any moment: just when the server has, and while the player reads.
        Until(() => _app.Root.Below("Msg_MsgBox_Two") is not null, "the question", WebConnector.Instance.Failed);
        WebConnector.Instance.Failed();
        Assert.True(_server.HasFailed, "The next start waits for the player's answer.");
        // The question names the time of the copy, so that the player can tell how much would be
        // lost.
        Assert.Contains($"{copy.LastWriteTime:d MMM, HH:mm}", _app.Root.Below("Msg_MsgBox_Two")!.Require<UILabel>("Msg").Text);
        Arrive();
        Assert.Equal(user, Global.Instance._User._id);
    }

    [Fact]
    public void A_second_window_says_that_the_game_is_open_and_goes_on_once_the_first_is_closed()
    {
        Close();
        // This server holds the folder that the game's own server needs. It is disposed at the end
        // of the block, with the question still open, and the arrival below has to succeed from
        // there.
        using (var first = new LocalServer(Path.Combine(_folder, "server"), BuiltContent.Folder))
        {
            RealTime.Until(() => first.Running is not null);
            Open();
            Until(() => _app.Root.Below("Msg_MsgBox_Two") is not null, "the question");
            Assert.StartsWith(Texts.Get(100042), _app.Root.Below("Msg_MsgBox_Two")!.Require<UILabel>("Msg").Text);
        }

        Arrive();
    }

    /// <summary>
    /// The login is ready once the label of the guest's ID has text. While the label is missing the
    /// comparison is with null, which is false, so the wait goes on.
    /// </summary>
    private void WaitForDeveloper()
    {
        Until(() => _player.Find("Developer/GuestID")?.Get<UILabel>()!.Text.Length > 0, "the login waits", PressOn);
        _player.Step(60);
    }
}
