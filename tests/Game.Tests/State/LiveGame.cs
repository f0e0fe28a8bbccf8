/*
 * Runs the game headless against a server process it starts itself, so that tests can send real
 * calls and look at the records the server holds. The constructor loads the tables, registers
 * plain scenes, starts the server and logs in; after that, Send and LoadRecords can be used.
 * Whatever has to wait goes through Until, which steps the game on the calling thread until a
 * condition holds. The tables and Global.Instance are shared statics, so Dispose resets them.
 */
using System.Diagnostics;
using System.Reflection;

namespace Brimoth.Game.Tests;

/// <summary>The game without a window, signed in at a real server process, on the game's own tables.</summary>
public sealed class LiveGame : IDisposable
{
    private readonly TestGame _game = new() { Now = DateTime.UtcNow };
    /// <summary>
    /// The server's log callback adds to this list from outside the test's thread, so each access
    /// takes the lock.
    /// </summary>
    private readonly List<string> _log = [];
    private ServerProcess _server;

    public LiveGame()
    {
        TableManager.ClearData();
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
        PartyManager.Instance.Init();
        foreach (var scene in (string[])["Title", "Login", "Loading", "Main"])
        {
            _game.App.Scenes.Register(scene, SceneBase.Build<PlainScene>);
        }

        _game.App.Scenes.Load("Login");
        _game.Step();
        _server = Start();
        LogIn();
    }

    /// <summary>As the title scene, the login and the loading scene do.</summary>
    public void LogIn()
    {
        Global.Instance.Init();
        Global.MakeGuestID();
        Global.Instance.LoginToServer();
        Until(() => SceneDirector.Instance.IsChangeScene() && SceneDirector.GetLastScene() == "Main", "the login");
        var loader = _game.App.Kept.AddChild("Loader");
        loader.Add<WWWGameDataLoader>().Init();
        // The loader destroys its own object when it is done, and that is the sign to go on. The
        // global calculation comes after it because it needs the loaded state.
        Until(() => loader.IsDestroyed, "the player's state");
        Global.Instance.GameDataFinishGlobalCalc();
    }

    /// <summary>The server comes back with nothing but its file.</summary>
    public void LogInAfterRestart()
    {
        // The old process must be gone before the new one starts on the same data folder.
        _server.Dispose();
        _server = Start();
        LogIn();
    }

    /// <summary>Sends a call and waits until its answer is applied.</summary>
    public TAck Send<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq>? fill = null)
        where TReq : ReqParam, new() where TAck : AckParam, new()
    {
        fill?.Invoke(call.GetReq());
        CheckRequestSpanTime.CheckDicClear();
        TAck? answer = null;
        // The answer is caught in the callback, since the call is destroyed by the time the wait
        // ends. If the callback never runs, answer stays null and the assert below fails with the
        // log.
        call._callBack = _ => answer = call.GetAck();
        Assert.True(call.Req());
        Until(() => call.IsDestroyed, call.GetType().Name);
        Assert.True(answer?._result == WWWData.STATE.STATE_SUCCESS,
            $"{call.GetType().Name}: {answer?._result} {answer?._resultValue}\n{Log}");
        return answer!;
    }

    /// <summary>All records of the account as the server has them. The game's own state stays as it is.</summary>
    public IAccountRecords LoadRecords()
    {
        var members = typeof(GetGameDataAck).GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        // The request names come from the field names: the leading underscore goes and Ack becomes
        // Req, so _FooAck asks for FooReq. A new field of the answer has to keep that pattern to
        // be requested.
        var answer = Send(WebConnector.Add<PeekGameData>(), req => req._protocols.AddRange(members
            .Where(member => member.FieldType != typeof(EventGetShopDailyAck))
            .Select(member => member.Name[1..^"Ack".Length] + "Req")));
        var records = new LoadedRecords();
        var set = typeof(LoadedRecords).GetMethod(nameof(LoadedRecords.Set))!;
        foreach (var member in members)
        {
            if (member.GetValue(answer) is { } part)
            {
                // Set is generic over the record type, which is known only at run time here, hence
                // the call by reflection.
                set.MakeGenericMethod(member.FieldType).Invoke(records, [part]);
            }
        }

        return records;
    }

    public void Dispose()
    {
        _server.Dispose();
        Global.Instance.Init();
        _game.Dispose();
        TableManager.ClearData();
    }

    private string Log
    {
        get
        {
            lock (_log)
            {
                return string.Join('\n', _log.Concat(_game.Log.Errors));
            }
        }
    }

    private ServerProcess Start()
    {
        // Started on another thread so that the game keeps stepping meanwhile. If the start fails,
        // the task still counts as completed and start.Result throws.
        var start = Task.Run(() => ServerProcess.Start(
            Path.Combine(_game.App.Options.DataFolder, "server"), TestGame.Content, isDev: true, log: line =>
            {
                lock (_log)
                {
                    _log.Add(line);
                }
            }));
        Until(() => start.IsCompleted, "the server");
        var server = start.Result;
        // This call takes host and port with a slash and no scheme, while the ping call takes the
        // full address.
        WebConnector.setConnectInfo(false, new Uri(server.Address).Authority + "/", "");
        WebConnector.setConnectPingInfo(server.Address + "ping", "");
        return server;
    }

    private void Until(Func<bool> isTrue, string what)
    {
        // The condition is tested before the first step, so nothing is stepped if it already
        // holds. After 60 seconds the test fails and shows the log.
        for (var start = Stopwatch.StartNew(); !isTrue(); Thread.Sleep(1))
        {
            Assert.True(start.Elapsed.TotalSeconds < 60, $"Waited in vain for {what}.\n{Log}");
            _game.Step();
        }
    }

    private sealed class PlainScene : SceneBase;

    /// <summary>
    /// A call type of its own for the same address, so that LoadRecords can read an answer without
    /// the handling of the game's own loader.
    /// </summary>
    private sealed class PeekGameData : WWWData<GetGameDataReq, GetGameDataAck>
    {
        protected override string init() => "api/GetGameData/";
    }
}
