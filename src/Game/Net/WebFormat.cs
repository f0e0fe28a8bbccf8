namespace Brimoth;

/// <summary>A call made ready to be sent.</summary>
public sealed class WebFormat
{
    public const string RequestNoHeader = "Request-No";

    /// <summary>Begins at the time of the start: the server would answer a number of the last session with what it said then.</summary>
    private static long _lastNo = Util.UtcNow().Ticks;

    public required string _URL;
    public required ReqParam _reqParam;

    public short _tryCount;
    public short _tryMaxCount;
    public required WWWData _www;

    /// <summary>The same in all tries, so that the server runs a call once however often it arrives.</summary>
    public long RequestNo { get; } = Interlocked.Increment(ref _lastNo);
}
