using System.Diagnostics;

namespace Brimoth.Game.Tests;

/// <summary>A headless game with a server of its own, driven frame by frame.</summary>
public sealed class OnlineGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-net").FullName;

    public OnlineGame()
    {
        App = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = Lines });
        Log.Output = Lines;
        Log.SetEnableMinLevel(Log.EnableMinLevel.Normal);
        Config.InitConnectConfig("<Root/>");
        TestTables.Clear();
        Global.Instance.Init();
        CheckRequestSpanTime.CheckDicClear();
        foreach (var scene in (string[])["Title", "Login", "Loading", "Main"])
        {
            App.Scenes.Register(scene, SceneBase.Build<PlainScene>);
        }

        App.Scenes.Load("Main");
        App.Step(1 / 60f);
        AddTemplates();
        Server = new LoopbackServer(CodecSettings.Of(Path.Combine(_folder, "server")));
        WebConnector.setConnectInfo(false, "127.0.0.1:{0}/", Server.Port);
        WebConnector.setConnectPingInfo("http://127.0.0.1:{0}/ping", Server.Port);
        Web.Running = 0;
        WebConnector.Start();
    }

    public App App { get; }

    public LoopbackServer Server { get; }

    public Lines Lines { get; } = new();

    /// <summary>The text of the open box; null without one.</summary>
    public string? Box => App.Root.Below("Msg_MsgBox_One")?.Child("Msg")?.Get<UILabel>()?.Text;

    /// <summary>
    /// Goes on frame by frame until something is true. The game's time stands still while an exchange runs, so that a slow
    /// machine changes nothing.
    /// </summary>
    public void Until(Func<bool> isTrue, string what = "it")
    {
        for (var start = Stopwatch.StartNew(); !isTrue();)
        {
            Assert.True(start.Elapsed.TotalSeconds < 30, $"Waited in vain for {what}.\n{string.Join('\n', Lines.All)}");
            if (Web.Running > 0)
            {
                Thread.Sleep(1);
                App.Step(0);
            }
            else
            {
                App.Step(1 / 60f);
            }
        }
    }

    /// <summary>How long the game waits for a server that keeps silent.</summary>
    public static TimeSpan Patience
    {
        set => WebConnector.Instance.Patience = WebConnector.Instance.PingPatience = value;
    }

    public void Step(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            App.Step(1 / 60f);
        }
    }

    public void PressBox() => App.Root.Below("Msg_MsgBox_One")!.GetBelow<UIButton>()!.ClickFirst();

    public void Dispose()
    {
        App.Dispose();
        Server.Dispose();
        Log.Output = new ConsoleLog();
        Util.UtcNow = static () => DateTime.UtcNow;
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class PlainScene : SceneBase;

    private static void AddTemplates()
    {
        var box = new Node("Prefab_MsgBox_One");
        box.AddChild("Msg").Add<UILabel>();
        box.AddChild("Close").Add<UIButton>();
        DataContainer.Instance.AddData("Common/", box.Name, typeof(Node), box);

        var notice = new Node("Prefab_InstanceMsg");
        notice.Add<ClipPlayer>();
        notice.AddChild("Msg").Add<UILabel>();
        DataContainer.Instance.AddData("Common/", notice.Name, typeof(Node), notice);
    }
}

public sealed class Lines : ILog
{
    public List<string> All { get; } = [];

    public void Info(string message) => All.Add(message);

    public void Warn(string message) => All.Add(message);

    public void Error(string message, Exception? exception = null) => All.Add($"{message} {exception}");
}
