using System.Globalization;
using System.Net;
using System.Text;

namespace Brimoth.Harness;

/// <summary>
/// The wire between game and server. An answer reaches the game in the next frame, unless the test has ordered a fault for the next
/// try of that call. <see cref="WWWData"/> itself stands for whichever call comes next.
/// </summary>
public sealed class FakeNetwork : HttpMessageHandler
{
    private const string CallFolder = "api/";

    private readonly InProcessServer _server;
    private readonly List<(string Call, Func<Func<byte[]>, Task<byte[]>> Deliver)> _faults = [];
    private readonly List<(string Call, long Number, byte[] Body)> _sent = [];
    private readonly List<(double Due, Action Release)> _delayed = [];

    internal FakeNetwork(InProcessServer server) => _server = server;

    /// <summary>Nothing gets through, pings included.</summary>
    public bool IsDown { get; set; }

    /// <summary>Only the chat server can't be reached.</summary>
    public bool IsChatDown { get; set; }

    /// <summary>How long a file takes by the wall clock, as on a busy machine.</summary>
    public TimeSpan FileTime { get; set; }

    /// <summary>Hears of each answer that the server gives: the call's name and the result.</summary>
    public Action<string, WWWData.STATE>? Answered { get; set; }

    /// <summary>The names of the calls that went out, such as "BuyShop". All tries of one request count once.</summary>
    public IEnumerable<string> Calls => _sent.Select(request => request.Call);

    public int Count<TCall>() where TCall : WWWData => Calls.Count(call => call == NameOf<TCall>());

    internal void Forget() => _sent.Clear();

    /// <summary>The requests of that kind as they went out, oldest first.</summary>
    public List<TReq> Sent<TReq>() where TReq : ReqParam =>
    [
        .. _sent.Where(request => $"{request.Call}Req" == typeof(TReq).Name)
            .Select(request => Envelope.Read(_server.Codec.GetMessage(request.Body).Text).InputParam)
            .Select(json => WireJson.Read<TReq>(Encoding.UTF8.GetBytes(json))),
    ];

    /// <summary>Refuses as the rules do: with a box that shows that text.</summary>
    public void Refuse<TCall>(int textId = Texts.NotEnough) where TCall : WWWData =>
        Reply<TCall>(new AckParam { _result = WWWData.STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID, _resultValue = $"{textId}" });

    public void Refuse<TCall>(WWWData.STATE code) where TCall : WWWData => Reply<TCall>(new AckParam { _result = code });

    /// <summary>Gives that answer; the server never hears of the request.</summary>
    public void Reply<TCall>(AckParam answer) where TCall : WWWData =>
        Order<TCall>(_ => Task.FromResult(_server.Codec.MakeMessage(WireJson.Write(answer), compress: false)));

    /// <summary>The server acts at once; its answer takes so many seconds of the game.</summary>
    public void Delay<TCall>(float seconds) where TCall : WWWData => Order<TCall>(ask =>
    {
        var (answer, arrival) = (ask(), new TaskCompletionSource<byte[]>());
        _delayed.Add((Time.RealNow + seconds, () => arrival.SetResult(answer)));
        return arrival.Task;
    });

    /// <summary>The request reaches the server twice.</summary>
    public void Repeat<TCall>() where TCall : WWWData => Order<TCall>(ask =>
    {
        ask();
        return Task.FromResult(ask());
    });

    /// <summary>The server never hears of so many tries. After three the game gives up.</summary>
    public void LoseRequest<TCall>(int tries = 1) where TCall : WWWData => Order<TCall>(_ => throw Cut(), tries);

    /// <summary>The server acts, but the game doesn't hear of it in so many tries. After three it gives up.</summary>
    public void LoseAnswer<TCall>(int tries = 1) where TCall : WWWData => Order<TCall>(ask =>
    {
        ask();
        throw Cut();
    }, tries);

    /// <param name="tries">That a loss lasts.</param>
    /// <param name="seconds">That a delay lasts.</param>
    public void Cause<TCall>(NetworkFault fault, int tries = 1, float seconds = 3) where TCall : WWWData
    {
        Action order = fault switch
        {
            NetworkFault.Repeat => Repeat<TCall>,
            NetworkFault.Delay => () => Delay<TCall>(seconds),
            NetworkFault.LoseRequest => () => LoseRequest<TCall>(tries),
            NetworkFault.LoseAnswer => () => LoseAnswer<TCall>(tries),
            _ => () => Refuse<TCall>(),
        };
        order();
    }

    /// <summary>Takes back the faults that were ordered and have not happened yet.</summary>
    public void DropFaults() => _faults.Clear();

    internal void ReleaseDue()
    {
        while (_delayed.FindIndex(answer => answer.Due <= Time.RealNow) is >= 0 and var index)
        {
            var release = _delayed[index].Release;
            _delayed.RemoveAt(index);

            // Under the game's synchronisation context the continuation would run on another thread, in an unpredictable frame.
            var context = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null);
            release();
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    /// <summary>The game has ended: nobody waits any more.</summary>
    internal void DropDelayed() => _delayed.Clear();

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var path = IsDown ? throw Cut() : request.RequestUri!.AbsolutePath.Trim('/');
        var body = path.StartsWith(CallFolder, StringComparison.Ordinal)
            ? await Post(path[CallFolder.Length..], request).ConfigureAwait(false)
            : Get(path);
        return body is null ? new(HttpStatusCode.NotFound) : new() { Content = new ByteArrayContent(body) };
    }

    private byte[]? Get(string path) => path switch
    {
        // It tells no time: both sides read the same clock.
        "ping" => [],
        "getSession/get" => _server.Service.GetSession(),
        _ => ReadFile(Path.Combine(BuiltContent.Folder, "server", path)),
    };

    private byte[]? ReadFile(string file)
    {
        Thread.Sleep(FileTime);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    private Task<byte[]> Post(string call, HttpRequestMessage request)
    {
        var body = request.Content!.ReadAsByteArrayAsync().GetAwaiter().GetResult();
        var number = long.Parse(request.Headers.GetValues("Request-No").Single(), CultureInfo.InvariantCulture);
        if (!_sent.Exists(earlier => earlier.Number == number))
        {
            _sent.Add((call, number, body));
        }

        var index = _faults.FindIndex(fault => fault.Call == call || fault.Call == NameOf<WWWData>());
        if (index < 0)
        {
            return Task.FromResult(Ask());
        }

        var deliver = _faults[index].Deliver;
        _faults.RemoveAt(index);
        return deliver(Ask);

        byte[] Ask()
        {
            var answer = _server.Answer(call, body, number);
            Answered?.Invoke(call, WireJson.Read<AckParam>(_server.Codec.GetMessage(answer).Text)._result);
            return answer;
        }
    }

    private void Order<TCall>(Func<Func<byte[]>, Task<byte[]>> deliver, int tries = 1) =>
        _faults.AddRange(Enumerable.Repeat((NameOf<TCall>(), deliver), tries));

    private static string NameOf<TCall>() => typeof(TCall).Name["WWW".Length..];

    private static HttpRequestException Cut() => new("The test has cut the connection.");
}
