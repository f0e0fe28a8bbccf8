/*
 * Counts down in OnUpdate once StartBomb has armed it, then fires once and stays idle until armed
 * again. Auto finds or adds the component on a node, so a second call there restarts the count and
 * replaces the callback.
 */
namespace Brimoth.Engine;

/// <summary>Destroys its node after a time, or calls back and leaves it.</summary>
public sealed class TimeBomb : Component
{
    public float _time = 2;

    [NotCopied]
    private Action<Node>? _timeBombDelegate;

    [NotCopied]
    private float _deltaTime;

    [NotCopied]
    private bool _isStart;

    public static TimeBomb Add(Node node) => node.GetOrAdd<TimeBomb>();

    /// <summary>A time of 0 keeps the time that is set.</summary>
    public static TimeBomb Auto(Node node, Action<Node>? callback = null, float time = 0)
    {
        var bomb = Add(node);
        if (time > 0)
        {
            bomb._time = time;
        }

        bomb.StartBomb(callback);
        return bomb;
    }

    public void StartBomb(Action<Node>? callback = null)
    {
        _timeBombDelegate = callback;
        _deltaTime = 0;
        _isStart = true;
    }

    /// <summary>
    /// Also changes a running countdown, since the time already counted stays and is compared with
    /// the new limit.
    /// </summary>
    public void SetTime(float time) => _time = time;

    protected internal override void OnUpdate()
    {
        if (!_isStart)
        {
            return;
        }

        _deltaTime += Time.Delta;
        if (_deltaTime < _time)
        {
            return;
        }

        // Disarmed before the callback, so that a callback may call StartBomb again and keep its
        // new countdown.
        _isStart = false;
        if (_timeBombDelegate is { } callback)
        {
            callback(Node);
        }
        else
        {
            Node.Destroy();
        }
    }
}
