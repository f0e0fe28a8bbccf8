/*
 * Starts a real server process on a temporary folder, logs 50 clients in and times their writing
 * calls against pings over the same HTTP client. Logins and request bodies are prepared before the
 * timing, so neither counts.
 */
using System.Net.Http.Headers;

namespace Brimoth.Bench;

/// <summary>With 50 clients at once: a call that writes to the database, against a ping.</summary>
public sealed class CallsMeasure : IMeasure
{
    private const int Clients = 50;
    private const int Requests = 40;

    public string Name => "calls";

    public double Allowed => 4;

    /// <summary>
    /// The pool thread keeps the awaits off any synchronization context of the caller, which this
    /// line blocks.
    /// </summary>
    public (double Ours, double Yardstick) Run() => Task.Run(Measure).GetAwaiter().GetResult();

    private static async Task<(double Ours, double Yardstick)> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
        try
        {
            using var server = await ServerProcess.Start(Path.Combine(folder, "data"), folder);
            using var http = new HttpClient();
            // Takes the settings from the server's own data folder, so that both ends frame
            // messages alike.
            var codec = new MessageHelper(CodecSettings.Of(Path.Combine(folder, "data")));
            var bodies = await Task.WhenAll(Enumerable.Range(0, Clients).Select(async i =>
            {
                var login = Body(new ConnectReq { _userKey = $"bench {i}" }, "");
                var answer = WireJson.Read<ConnectAck>(codec.GetMessage(await Post("Connect", login, 0)).Text);
                return Body(new UpdateOfflineRewardTimeReq(), answer._requestKey);
            }));

            // Shared by all clients and passes and raised atomically, so measured requests carry
            // 1, 2, 3 and so on without repeats; logins use 0.
            var number = 0L;
            return Timing.BestOfBoth(
                () => AllAtOnce(i => Post("UpdateOfflineRewardTime", bodies[i], Interlocked.Increment(ref number))),
                () => AllAtOnce(_ => http.GetByteArrayAsync($"{server.Address}ping")));

            byte[] Body(ReqParam request, string sessionKey) =>
                codec.MakeMessage(Envelope.Write(WireJson.Write(request), sessionKey), compress: false);

            async Task<byte[]> Post(string name, byte[] body, long no)
            {
                using var message = new HttpRequestMessage(HttpMethod.Post, $"{server.Address}api/{name}/");
                message.Content = new ByteArrayContent(body);
                message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
                message.Headers.Add("Request-No", $"{no}");
                using var answer = await http.SendAsync(message);
                return await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync();
            }
        }
        finally
        {
            // The server is declared inside the try block, so it is disposed before its folder is
            // deleted.
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// A client waits for each answer before its next request, so at most 50 are under way, and one
    /// pass makes 50 × 40 = 2,000. The call blocks until the last is answered, and a failed request
    /// throws here.
    /// </summary>
    private static void AllAtOnce(Func<int, Task> request) => Task.WhenAll(Enumerable.Range(0, Clients).Select(async client =>
    {
        for (var i = 0; i < Requests; i++)
        {
            await request(client);
        }
    })).GetAwaiter().GetResult();
}
