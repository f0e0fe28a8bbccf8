using System.Diagnostics;

namespace Brimoth.Game.Tests;

/// <summary>For tests of the transport: plain scenes, and real sockets to a server that answers what the test says.</summary>
public sealed class OnlineGame : TestGame
{
    public OnlineGame()
    {
        Global.Instance.Init();
        foreach (var scene in (string[])[SceneNames.Title, SceneNames.Login, SceneNames.Loading])
        {
            App.Scenes.Register(scene, SceneBase.Build<OpenScene>);
        }

        Enter<OpenScene>();
        Server = new LoopbackServer(CodecSettings.Of(Path.Combine(DataFolder, "server")));
        WebConnector.setConnectInfo(false, "127.0.0.1:{0}/", Server.Port);
        WebConnector.setConnectPingInfo("http://127.0.0.1:{0}/ping", Server.Port);
        Web.Running = 0;
        WebConnector.Start();
    }

    public LoopbackServer Server { get; }

    /// <summary>The text of the open box; null without one.</summary>
    public string? Box => App.Root.Below("Msg_MsgBox_One")?.Child("Msg")?.Get<UILabel>()?.Text;

    /// <summary>How long the game waits for a server that keeps silent.</summary>
    public static TimeSpan Timeout
    {
        set => WebConnector.Instance.RequestTimeout = WebConnector.Instance.PingTimeout = value;
    }

    /// <summary>The game's time stands still while an exchange runs, so that a slow machine changes nothing.</summary>
    public override void Until(Func<bool> condition, string what = "it", float seconds = 0)
    {
        for (var clock = Stopwatch.StartNew(); !condition();)
        {
            Assert.True(clock.Elapsed < RealTime.Timeout, $"Timed out waiting for {what}.\n{string.Join('\n', Log.All)}");
            if (Web.Running > 0)
            {
                Thread.Sleep(1);
                App.Step(0);
            }
            else
            {
                Step();
            }
        }
    }

    public void PressBox() => App.Root.Below("Msg_MsgBox_One")!.GetBelow<UIButton>()!.ClickFirst();

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }
}
