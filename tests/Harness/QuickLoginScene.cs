namespace Brimoth.Harness;

/// <summary>The login without downloads and questions; the real one has tests of its own.</summary>
public sealed class QuickLoginScene : SceneBase
{
    /// <summary>Runs first: the title has reset everything, and nobody has signed in.</summary>
    public static Action? Begun { get; set; }

    public override void EnterScene()
    {
        Begun?.Invoke();
        EnterSceneStart();
        LoginScene._isDebug = GameStart.Options.IsDev;
        WebConnector.setConnectInfo(false, Config.GetConnectConfig("DEFAULT_IP"), Config.GetConnectConfig("DEFAULT_PORT"));
        WebConnector.setConnectPingInfo(Config.GetConnectConfig("PING_IP"), Config.GetConnectConfig("PING_PORT"));
        WebConnector.AttachPingChecker();
        LoginScene.StartServices();
        if (!AdsIntegration.Instance.IsInit())
        {
            AdsIntegration.Instance.Init();
        }

        Global.MakeGuestID();
        Global.Instance.LoginToServer();
        EnterSceneEnd();
    }
}
