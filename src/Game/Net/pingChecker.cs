/*
 * Once init has switched it on and there is an address, OnUpdate looks about once a second whether
 * the next ping is due. Ping sends one at a time; its callback sets the game clock from the body,
 * reports to WebConnector and puts the result into a queue of bounded length. GetLevel judges that
 * queue, and the level in turn chooses the interval to the next ping.
 */
using System.Globalization;
using System.Text;

namespace Brimoth;

/// <summary>
/// Pings the server at a fixed interval, so that calls need no ping of their own, and keeps the game clock in sync
/// with the server's.
/// </summary>
public sealed class pingChecker : Component
{
    private readonly Queue<bool> _resultQueue = new();
    private bool _isActive;
    private string _addr = "";
    private int _activeSeconds;
    private int _gElapseSeconds;
    private int _bElapseSeconds;
    private int _queueCount;
    private int _badCount;
    /// <summary>
    /// So low that the first check finds the interval long past.
    /// </summary>
    private double _lastTime = double.MinValue;
    private float _countdown = 1;
    private bool _isBusy;

    public enum eLevel
    {
        bad = 0,
        good = 1,
    }

    /// <summary>
    /// Seven values: on, address, seconds that make an answer slow, seconds between pings while good and while bad,
    /// results that count, failures among them that are bad. Without them it stays off.
    /// </summary>
    public void init(string settings)
    {
        // Empty entries are dropped before the count, so a blank value leaves fewer than seven and
        // nothing is set.
        if (settings.Split(',', StringSplitOptions.RemoveEmptyEntries)
            is not [var isOn, var address, var slow, var whileGood, var whileBad, var results, var failures])
        {
            return;
        }

        if (int.TryParse(isOn, out var flag)
            && int.TryParse(slow, out _activeSeconds)
            && int.TryParse(whileGood, out _gElapseSeconds)
            && int.TryParse(whileBad, out _bElapseSeconds)
            && int.TryParse(results, out _queueCount)
            && int.TryParse(failures, out _badCount))
        {
            (_isActive, _addr) = (flag != 0, address);
        }
        else
        {
            Log.Error($"PING_CHECKER holds a value that is not a number: {settings}");
        }
    }

    /// <summary>
    /// The port replaces {0} in the address; init takes its address without this step.
    /// </summary>
    public void SetAddress(string address, string port) => _addr = string.Format(address, port);

    /// <summary>Bad until enough pings have ended.</summary>
    public eLevel GetLevel() =>
        _isActive && _resultQueue.Count >= _queueCount && _resultQueue.Count(static isGood =>
            !isGood) < _badCount ? eLevel.good : eLevel.bad;

    /// <summary>
    /// While the queue is still filling the level is bad, so the first pings follow the interval
    /// for bad.
    /// </summary>
    public int GetElapseSeconds() => GetLevel() == eLevel.good ? _gElapseSeconds : _bElapseSeconds;

    public void ResultPing(bool isGood)
    {
        // With _queueCount 5 and _badCount 2, four results are still bad, five with one failure
        // are good, and a sixth pushes out the oldest.
        _resultQueue.Enqueue(isGood);
        if (_resultQueue.Count > _queueCount)
        {
            _resultQueue.Dequeue();
        }
    }

    protected override void OnUpdate()
    {
        if (!_isActive || _addr.Length == 0 || (_countdown -= Time.RealDelta) > 0)
        {
            return;
        }

        _countdown = 1;
        var interval = GetElapseSeconds();
        // An interval below 1 sends nothing. The time counts from the start of the last ping, and
        // a ping still under way holds back the next.
        if (interval >= 1 && !_isBusy && Time.RealNow - _lastTime > interval)
        {
            _lastTime = Time.RealNow;
            Ping();
        }
    }

    private void Ping()
    {
        _isBusy = true;
        // Kept for the log lines, since SetAddress may change the field before the answer comes.
        var address = _addr;
        var start = Util.GetTickCount();
        Web.Ping(this, address, (body, failure) =>
        {
            _isBusy = false;
            if (body is { Length: > 0 })
            {
                TakeTime(Encoding.UTF8.GetString(body));
            }

            var seconds = Util.GetElapsedTickTime(start, Util.GetTickCount());
            if (failure is not null)
            {
                WebConnector.Instance.Failed();
                Log.Warning($"{Util.gettimestamp()} www Request Error [PingCheck] - {failure.Message}, {address}");
            }
            else if (seconds >= _activeSeconds)
            {
                // A slow answer tells WebConnector neither success nor failure, yet enters the
                // queue as bad.
                Log.Normal($"www Request TotalSeconds >= _activeSeconds - {seconds}, {address}");
            }
            else
            {
                WebConnector.Instance.Succeeded();
            }

            ResultPing(failure is null && seconds < _activeSeconds);
        });
    }

    private static void TakeTime(string text)
    {
        // The quotes of a JSON string are removed first; the rest must fit the format exactly,
        // milliseconds included, and no zone is applied.
        if (DateTime.TryParseExact(
            text.Replace("\"", ""), "yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
        {
            Util.SetServerTime(time);
        }
        else
        {
            Log.Normal("The answer to a ping is not a time.");
        }
    }
}
