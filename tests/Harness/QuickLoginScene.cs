namespace Brimoth.Harness;

/// <summary>The login without downloads and questions; the real one has tests of its own.</summary>
internal sealed class QuickLoginScene : SceneBase
{
    public override void EnterScene()
    {
        EnterSceneStart();
        LoginScene._isDebug = GameStart.Options.IsDev;
        WebConnector.setConnectInfo(false, Config.GetConnectConfig("DEFAULT_IP"), Config.GetConnectConfig("DEFAULT_PORT"));
        WebConnector.setConnectPingInfo(Config.GetConnectConfig("PING_IP"), Config.GetConnectConfig("PING_PORT"));
        WebConnector.AttachPingChecker();
        PartyManager.Instance.Init();
        FirebaseManager.Instance.Init();
        PushHandler.Instance.Initialize();
        if (!AdsIntegration.Instance.IsInit())
        {
            AdsIntegration.Instance.Init();
        }

        Global.MakeGuestID();
        Global.Instance.LoginToServer();
        EnterSceneEnd();
    }
}
