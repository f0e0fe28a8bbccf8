/*
 * Carries one WebFormat through up to _tryMaxCount tries. Each try serialises the record on the
 * main thread, then wraps, sends and decodes it in the background through Web.Run, which brings
 * the result back to Done at the start of a frame. A readable answer, or null after the last
 * failed try, goes through End to the callback. An unreadable answer stops the whole connection
 * instead and is not retried.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Text.RegularExpressions;

namespace Brimoth;

/// <summary>The HTTP exchange of one call: builds, sends and decodes it, and retries when no answer comes.</summary>
public sealed partial class WWWRequest : Component
{
    /// <summary>From the start of one try to the start of the next, in milliseconds.</summary>
    private const int RetryIntervalMs = 7000;
    /// <summary>
    /// Serves twice: answers slower than this are logged, and a pause before a retry that would be
    /// shorter than this is skipped.
    /// </summary>
    private const int SlowMs = 1000;

    private WebFormat _data = null!;
    private Action<WebFormat, AckParam?> _callBack = null!;
    private readonly CancellationTokenSource _stop = new();

    internal static void Request(WebFormat data, Action<WebFormat, AckParam?> callBack)
    {
        // AddRequest also lists the request with the connector, which counts it as in flight and
        // destroys it when the connection is stopped.
        var request = WebConnector.Instance.AddRequest();
        request._data = data;
        request._callBack = callBack;
        request.Request();
    }

    /// <summary>Whether an address answers at all.</summary>
    public static void Check(string url, Action<bool> callBack) =>
        Web.Ping(WebConnector.Instance, url, (_, failure) => callBack(failure is null));

    protected override void OnDestroy()
    {
        // Aborts an exchange that is still running. Its result is then dropped, because Web.Run
        // calls Done only while this component is alive.
        _stop.Cancel();
        _stop.Dispose();
    }

    private void Request()
    {
        _data._tryCount++;
        _data._reqParam._time = Util.GetCurrentTime();

        // Serialised on the main thread, since the lists in a record may be a manager's live state.
        var record = _data._www._isPost ? WireJson.Write(_data._reqParam) : [];
        var start = Util.GetTickCount();
        Web.Run(this, WebConnector.Instance.RequestTimeout, WebRequestBuilder(record), Done, _stop.Token);

        void Done(Answer? answer, Exception? failure)
        {
            // The unchecked difference stays right when the tick counter wraps: from 2147483640 to
            // -2147483646 is 10 ms.
            var elapsed = unchecked(Util.GetTickCount() - start);
            AnalyticsIntegration.Instance.NetworkTiming(_data._www.GetType().Name, elapsed, failure?.Message ?? "");
            if (answer is not null)
            {
                Answered(answer, elapsed);
            }
            else
            {
                Failed(failure!, elapsed, record);
            }
        }
    }

    /// <summary>One try. It runs in the background, so all that it needs is read here.</summary>
    private Func<CancellationToken, Task<Answer>> WebRequestBuilder(byte[] record)
    {
        var connector = WebConnector.Instance;
        var (key, compress, messages) = (connector._requestKey, connector._doCompress, connector.Messages);
        var (address, number, isPost, ackType) = (_data._URL, _data.RequestNo, _data._www._isPost, _data._www.AckType);
        return async stop =>
        {
            // Built anew for each try, since HttpClient refuses to send the same message twice and
            // Web.Send disposes it.
            var message = new HttpRequestMessage(isPost ? HttpMethod.Post : HttpMethod.Get, address);
            message.Headers.Add(WebFormat.RequestNoHeader, $"{number}");
            if (isPost)
            {
                message.Content = new ByteArrayContent(messages.MakeMessage(Envelope.Write(record, key), compress))
                {
                    Headers = { ContentType = new MediaTypeHeaderValue("application/octet-stream") },
                };
            }

            return Decode(await Web.Send(message, stop).ConfigureAwait(false), messages, ackType);
        };
    }

    /// <summary>
    /// Catches its own errors, because an exception from here would reach Done as a failed try and
    /// send the call again, although the server has answered it.
    /// </summary>
    private static Answer Decode(byte[] body, MessageHelper messages, Type ackType)
    {
        try
        {
            var (isCompressed, text) = messages.GetMessage(body);
            return new Answer(isCompressed, text, (AckParam)WireJson.Read(text, ackType), null);
        }
        catch (Exception exception)
        {
            return new Answer(false, [], null, exception);
        }
    }

    private void Answered(Answer answer, int elapsed)
    {
        var connector = WebConnector.Instance;
        // Comes before the body is judged: even an unreadable answer shows that the server was
        // reached.
        connector.Succeeded();
        if (answer.Record is null)
        {
            Log.Error($"The answer of {_data._www.GetType().Name} can't be read: {answer.Error}");
            // Stops the connection, which disposes the call and destroys this request, so End must
            // not follow.
            WebConnector.OnError(Texts.Get(WebConnector.FAILED_NET_LANG_ID), "");
            return;
        }

        connector._doCompress = answer.IsCompressed;
        if (elapsed > SlowMs)
        {
            Log.Warning($"{Util.gettimestamp()} [Ack] ReqTime : {elapsed} {_data._URL} Output: {Redacted(answer.Text)}");
        }

        End(answer.Record);
    }

    private void Failed(Exception failure, int elapsed, byte[] record)
    {
        var name = _data._www.GetType().Name;
        WebConnector.Instance.Failed();
        var tries = $"{_data._tryCount},{_data._tryMaxCount}";
        Log.Warning($"{Util.gettimestamp()} www Request Error [WWWReq,{tries}] - {failure.Message}, {_data._URL}");
        Log.Warning($"{Util.gettimestamp()} [Req] {_data._URL} Error: {failure.Message} Input: {Redacted(record)}");
        Report("DurationWWWDataReq_Error");
        // With three tries, failures 1 and 2 go on to a retry and failure 3 ends the call with
        // null.
        if (_data._tryCount >= _data._tryMaxCount)
        {
            Report("DurationWWWDataReq_Fail");
            End(null);
            return;
        }

        AnalyticsIntegration.Instance.LogTimeOut(_data._reqParam.GetType().Name, _data._tryCount);
        // A failure after 2000 ms waits 5000 more; one after 6500 ms would leave only 500, and one
        // after a 15 s timeout is already past the interval, so both retry at once.
        if (RetryIntervalMs - elapsed is >= SlowMs and var wait)
        {
            InvokeReal(Request, wait / 1000f);
        }
        else
        {
            Request();
        }

        void Report(string category)
        {
            AnalyticsIntegration.Instance.LogTiming($"{category}_{name}", elapsed, _data._www.ReportName, failure.Message);
            AnalyticsIntegration.Instance.LogTiming(category, elapsed, _data._www.ReportName, failure.Message);
        }
    }

    private void End(AckParam? answer)
    {
        // Leaves the connector's list before the callback runs, since the callback may stop the
        // connection and destroy all requests still listed.
        WebConnector.Instance.Destroy(this);
        _callBack(_data, answer);
    }

    /// <summary>A body for the log, with all credentials removed.</summary>
    private static string Redacted(byte[] text) => Secrets().Replace(Encoding.UTF8.GetString(text), "$1\"***\"");

    /// <summary>
    /// Keeps the property's name and replaces a string or array value, so "loginKey":"a1" becomes
    /// "loginKey":"***". The string branch steps over escaped quotes, so a value is not cut short
    /// at one.
    /// </summary>
    [GeneratedRegex("""("\w*(?:Key|Auth|UDID|appleSign)\w*":)(?:"(?:[^"\\]|\\.)*"|\[[^\]]*\])""")]
    private static partial Regex Secrets();

    /// <param name="Record">Null when the body could not be read; then <paramref name="Error"/> says why.</param>
    private sealed record Answer(bool IsCompressed, byte[] Text, AckParam? Record, Exception? Error);
}
