using System.Globalization;

namespace Brimoth;

/// <summary>The choice of the game server, and the developer's panel.</summary>
public sealed partial class LoginScene
{
    private const int FirstServerText = 100037;
    private const int OtherServerText = 100038;

    private const int FirstListedServer = 2;
    private const int FallbackPort = 80;

    /// <summary>The row of the built-in list for a second server on this machine.</summary>
    private const string MyPCConfig = "KOREA_AOS_MY_PC";

    private const int TimeServerPort = 47599;
    private const int TimeServerPingPort = 46600;

    /// <summary>The configuration with which a press has asked to log in: the title scene comes in between.</summary>
    private static string? _chosenConfig;

    private readonly List<(bool IsHttps, string Base, int Port)> _addGameServerURLs = [];
    private int _selectedGameServer = -1;
    private bool _isAddGameServerURL;

    /// <summary>Server 1 is the default one; the others stand in the connection file's list, from 2 on.</summary>
    public void SetConnectInfo()
    {
        _selectedGameServer = Option.GetOption(Option.OptionType.SelectedGameServer, -1);
        _isAddGameServerURL = Config.GetConnectConfig("IS_ADD_GAME_SERVER_URL") == "1";
        _addGameServerURLs.Clear();
        _addGameServerURLs.AddRange(ParseServers(Config.GetConnectConfig("ADD_GAME_SERVER_URL")));
        var index = _selectedGameServer - FirstListedServer;
        if (_isAddGameServerURL && index >= 0 && index < _addGameServerURLs.Count)
        {
            var (isHttps, address, port) = _addGameServerURLs[index];
            var host = address.Split("//", 2)[^1];
            WebConnector.setConnectInfo(isHttps, $"{host}:{{0}}/", $"{port}");
            WebConnector.setConnectPingInfo($"{address}:{{0}}/ping", $"{port}");
        }
        else
        {
            WebConnector.setConnectInfo(Config.GetConnectConfig("HTTPS") == "1", Config.GetConnectConfig("DEFAULT_IP"), Port("DEFAULT_PORT"));
            WebConnector.setConnectPingInfo(Config.GetConnectConfig("PING_IP"), Port("PING_PORT"));
        }

        var text = Texts.Get(_selectedGameServer > 1 ? OtherServerText : FirstServerText);
        _serverSelect.SetText("Select/SeverName", text);
        Log.Normal($"Set Connect Info - {_isAddGameServerURL},{_selectedGameServer},{_addGameServerURLs.Count}");
    }

    /// <summary>"https://host:port" and the like, divided by commas; whatever has another form is left out.</summary>
    internal static List<(bool IsHttps, string Base, int Port)> ParseServers(string list)
    {
        var servers = new List<(bool, string, int)>();
        foreach (var entry in list.ToLowerInvariant().Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if ((entry.StartsWith("http://", StringComparison.Ordinal) || entry.StartsWith("https://", StringComparison.Ordinal))
                && entry.Split(':', StringSplitOptions.RemoveEmptyEntries) is [var scheme, var host, var digits]
                && int.TryParse(digits, CultureInfo.InvariantCulture, out var port))
            {
                servers.Add((scheme == "https", $"{scheme}:{host}", port));
            }
        }

        return servers;
    }

    private static string Port(string key)
    {
        var text = Config.GetConnectConfig(key);
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var port))
        {
            Log.Output.Error($"{key} is no whole number: \"{text}\". It counts as {FallbackPort}.");
            port = FallbackPort;
        }

        return port.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>"Start" closes the choice of servers; all else is the developer's.</summary>
    public bool Message(UIButton btn)
    {
        if (!_isPossibleLogin || !TableManager.Instance._isLoaded)
        {
            return true;
        }

        if (btn.Node.Name == "Start" && _serverSelect.ActiveSelf)
        {
            Option.SetOption(Option.OptionType.SelectedGameServer, Math.Max(1, _selectedGameServer));
            Login();
        }
        else if (_isDebug)
        {
            DeveloperAction(btn.Node.Name)?.Invoke();
        }

        return true;
    }

    private Action? DeveloperAction(string button) => button switch
    {
        "Login" when !_serverSelect.ActiveSelf => Login,
        "ServerListOpenButton" => static () => PopupManager.Open<PopupServerSelect>().InitPopup(),
        "Create" => () => MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, "Reset Account?", callCreate),
        "MyPC" => LoginToMyPC,
        "TimeServer" => () => LoginToLocal(TimeServerPort, TimeServerPingPort),
        "InputGuest" => static () => AskGuestId(PopupDevelopTestInput.InputType.GuestLogin),
        "InputGuestLocal" => static () => AskGuestId(PopupDevelopTestInput.InputType.GuestLoginLocal),
        "LocalSaveReset" => static () => Option.DeleteAll(isNotTempSave: false),
        _ => null,
    };

    private static void AskGuestId(PopupDevelopTestInput.InputType type) => PopupManager.Open<PopupDevelopTestInput>().InitPopup(type);

    public void callCreate(Node obj, UIButton btn)
    {
        if (btn.Node.Name == "Yes")
        {
            Global.LoginID = "";
            SceneDirector.AbortToScene(SceneNames.Title);
        }

        MsgBox.Instance.Close(obj);
    }

    /// <param name="isLocal">At the server that a developer has started by hand.</param>
    public void LoginAs(string loginId, bool isLocal)
    {
        Global.LoginID = loginId;
        if (isLocal)
        {
            LoginToMyPC();
        }
        else
        {
            Login();
        }
    }

    /// <summary>All addresses come from that server's own files, the chat's too, and stay until another configuration is picked.</summary>
    private void LoginToMyPC()
    {
        if (Option.GetOption(Option.OptionType.SelectedConfig, "") == MyPCConfig)
        {
            Login();
            return;
        }

        _chosenConfig = MyPCConfig;
        Option.SetOption(Option.OptionType.SelectedConfig, MyPCConfig);
        SceneDirector.AbortToScene(SceneNames.Title);
    }

    /// <summary>True once after that press. When no server has answered, the title scene has dropped the choice.</summary>
    private static bool TakeChosenConfig()
    {
        var isChosen = _chosenConfig is { } chosen && chosen == Option.GetOption(Option.OptionType.SelectedConfig, "");
        _chosenConfig = null;
        return isChosen;
    }

    private void LoginToLocal(int port, int pingPort)
    {
        WebConnector.setConnectInfo(false, "127.0.0.1:{0}/", $"{port}");
        WebConnector.setConnectPingInfo("http://127.0.0.1:{0}/ping", $"{pingPort}");
        Login();
    }
}
