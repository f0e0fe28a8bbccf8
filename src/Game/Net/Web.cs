namespace Brimoth;

/// <summary>HTTP in the background: nothing here blocks a frame.</summary>
internal static class Web
{
    private static readonly HttpClient _client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MessageHelper.MaxSize,
    };

    /// <summary>Requests whose result has not reached the game yet.</summary>
    internal static int Running { get; set; }

    /// <summary>
    /// Works in the background and hands over the result or the failure at the start of a frame, unless the owner is gone by
    /// then.
    /// </summary>
    public static void Run<T>(
        Component owner,
        TimeSpan timeout,
        Func<CancellationToken, Task<T>> work,
        Action<T?, Exception?> done,
        CancellationToken giveUp = default)
        where T : class
    {
        var app = owner.Node.App!;
        Running++;
        _ = GameStart.Http is null ? Task.Run(Exchange, CancellationToken.None) : Exchange();

        async Task Exchange()
        {
            using var stop = CancellationTokenSource.CreateLinkedTokenSource(giveUp);
            stop.CancelAfter(timeout);
            T? result = null;
            Exception? failure = null;
            try
            {
                result = await work(stop.Token).ConfigureAwait(false);
            }
            catch (OperationCanceledException)
            {
                failure = new TimeoutException($"No answer within {timeout.TotalSeconds:0.#} s.");
            }
            catch (Exception e)
            {
                failure = e;
            }

            app.Post(() =>
            {
                Running--;
                if (owner.Alive())
                {
                    done(result, failure);
                }
            });
        }
    }

    /// <summary>The body of a successful answer.</summary>
    /// <exception cref="HttpRequestException">There was no answer, or its status was not a success.</exception>
    public static async Task<byte[]> Send(HttpRequestMessage request, CancellationToken stop)
    {
        using (request)
        {
            using var answer = await (GameStart.Http ?? _client).SendAsync(request, stop).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            return await answer.Content.ReadAsByteArrayAsync(stop).ConfigureAwait(false);
        }
    }

    /// <summary>A GET that gives up as early as a ping must.</summary>
    public static void Ping(Component owner, string address, Action<byte[]?, Exception?> done) =>
        Run(owner, WebConnector.Instance.PingTimeout, stop => Get(address, stop), done);

    public static Task<byte[]> Get(string address, CancellationToken stop) =>
        Send(new HttpRequestMessage(HttpMethod.Get, address), stop);
}
