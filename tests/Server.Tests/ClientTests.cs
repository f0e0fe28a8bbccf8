/*
 * Runs the game's client inside the test and the server as a process of its own, to see login,
 * loading and reconnection work together. The constructor brings up the app with plain scenes and
 * points the connector at the server, and LogIn then leads through login and loading. Until steps
 * the app by a sixtieth of a second while it waits, so waits for the client have to go through it.
 */
using Brimoth.Engine;

namespace Brimoth.GameServer.Tests;

/// <summary>The game's own connection against the real process.</summary>
public sealed class ClientTests : IClassFixture<Server>, IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-client").FullName;
    private readonly Server _server;
    private readonly App _app;

    public ClientTests(Server server)
    {
        _server = server;
        _app = new App(new AppOptions { DataFolder = _folder, Seed = 1 });
        foreach (var scene in (string[])[SceneNames.Title, SceneNames.Login, SceneNames.Loading, SceneNames.Main])
        {
            _app.Scenes.Register(scene, SceneBase.Build<PlainScene>);
        }

        _app.Scenes.Load(SceneNames.Login);
        GameStart.Begin(_app, new GameOptions
        {
            ContentFolder = server.Content,
            ServerAddress = server.Address,
            Codec = CodecSettings.Of(server.Data),
        });
        Global.Instance.Init();
        WebConnector.setConnectInfo(false, new Uri(server.Address).Authority + "/", "");
        WebConnector.setConnectPingInfo(server.Address + "ping", "");
    }

    [Fact]
    public void The_game_logs_in_loads_everything_and_goes_on_after_the_server_was_killed()
    {
        LogIn();
        Assert.True(Global.Instance._User is { _id: > 0, _level: > 0 });
        Assert.NotEmpty(Global.Instance._randomSeeds!);

        var number = Global.Instance._User._id;
        _server.Kill();
        WebConnector.Add<WWWGetPlayAds>().Req();
        // The request meets a dead server, and the test goes on only once the client has begun to
        // retry.
        Until(() => WebConnector._isRetry != 0);

        // The game goes on meanwhile, and what a start awaits needs its frames.
        var start = Task.Run(_server.Start);
        Until(() => start.IsCompletedSuccessfully);
        // The address is read again only after the start has ended, and the client gets it in both
        // forms, without and with the scheme.
        WebConnector.setConnectInfo(false, new Uri(_server.Address).Authority + "/", "");
        WebConnector.setConnectPingInfo(_server.Address + "ping", "");
        LogIn();
        Assert.Equal(number, Global.Instance._User._id);
    }

    public void Dispose()
    {
        // The app is closed first, since the folder holds its data.
        _app.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class PlainScene : SceneBase;

    private void LogIn()
    {
        Global.MakeGuestID();
        Global.Instance.LoginToServer();
        Until(() => SceneDirector.Instance.IsChangeScene() && SceneDirector.GetLastScene() == SceneNames.Main);
        var loader = _app.Kept.AddChild("Loader");
        loader.Add<WWWGameDataLoader>().Init();
        // The loader's object is destroyed when the loading is over, which is the sign to go on.
        Until(() => loader.IsDestroyed);
    }

    private void Until(Func<bool> isTrue) => RealTime.Until(isTrue, () => _app.Step(1 / 60f), () => _server.Log);
}
