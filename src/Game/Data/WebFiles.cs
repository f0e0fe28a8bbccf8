using System.Net;
using System.Net.Http.Headers;

namespace Brimoth;

/// <summary>
/// Downloads off the main thread: a routine yields the task and reads it in a later frame. Every failure
/// is an <see cref="HttpRequestException"/> or an <see cref="IOException"/>.
/// </summary>
public static class WebFiles
{
    /// <summary>How long a server may stay silent.</summary>
    private static readonly TimeSpan ResponseTimeout = TimeSpan.FromSeconds(15);

    private static readonly HttpClient Client = new(new SocketsHttpHandler { ConnectTimeout = ResponseTimeout })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        DefaultRequestHeaders = { CacheControl = new CacheControlHeaderValue { NoStore = true } },
    };

    /// <summary>An address without a host is relative to the game's own server.</summary>
    public static string Resolve(string address) =>
        address.Contains("://", StringComparison.Ordinal) ? address : GameStart.Options.ServerAddress + address.TrimStart('/');

    public static Task<byte[]> GetBytes(string address) => Task.Run(async () =>
    {
        using var body = await Get(address);
        using var memory = new MemoryStream();
        var buffer = new byte[1 << 16];
        while (await body.Fill(buffer) is > 0 and var count)
        {
            memory.Write(buffer, 0, count);
        }

        return memory.ToArray();
    });

    public static Task<string> GetText(string address) => Task.Run(async () =>
    {
        using var reader = new StreamReader(new MemoryStream(await GetBytes(address)));
        return await reader.ReadToEndAsync();
    });

    /// <summary>The content length that the server announces; null when it names none.</summary>
    public static Task<long?> GetSize(string address) => Task.Run(async () =>
    {
        using var response = await Send(new HttpRequestMessage(HttpMethod.Head, address));
        return response.EnsureSuccessStatusCode().Content.Headers.ContentLength;
    });

    /// <summary>
    /// The file from that byte on. A server that knows no ranges, or whose file is shorter, sends it from the start:
    /// look at <see cref="WebBody.Start"/>.
    /// </summary>
    internal static async Task<WebBody> Get(string address, long start = 0)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, address);
        if (start > 0)
        {
            request.Headers.Range = new RangeHeaderValue(start, null);
        }

        var response = await Send(request);
        if (start > 0 && response.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
        {
            response.Dispose();
            return await Get(address);
        }

        if (!response.IsSuccessStatusCode)
        {
            using (response)
            {
                response.EnsureSuccessStatusCode();
            }
        }

        var isPart = response.StatusCode == HttpStatusCode.PartialContent;
        var offset = isPart ? response.Content.Headers.ContentRange?.From ?? 0 : 0;
        return new(response, await response.Content.ReadAsStreamAsync(), offset, ResponseTimeout);
    }

    private static async Task<HttpResponseMessage> Send(HttpRequestMessage request)
    {
        using var timeout = new CancellationTokenSource(ResponseTimeout);
        try
        {
            return await (GameStart.Http ?? Client).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
        }
        catch (OperationCanceledException e)
        {
            throw new HttpRequestException($"The server did not answer within {ResponseTimeout.TotalSeconds:0} seconds.", e);
        }
        catch (Exception e) when (e is InvalidOperationException or UriFormatException or NotSupportedException)
        {
            throw new HttpRequestException(e.Message, e);
        }
    }
}
