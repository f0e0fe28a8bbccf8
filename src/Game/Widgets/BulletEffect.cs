using System.Numerics;

namespace Brimoth;

/// <summary>Small things, such as coins, that burst out, lie a moment, and fly to a target. All values come from its template.</summary>
public sealed class BulletEffect : Component
{
    public List<Node> _bulletList = [];

    /// <summary>Shown while the burst runs.</summary>
    public Node? _showEffect;

    public Node? _target;

    /// <summary>Corners of the area in which they land first.</summary>
    public Vector2 _appearRangeStart;
    public Vector2 _appearRangeEnd;
    public float _appearHeight;
    public float _appearDurationRangeStart = 0.3f;
    public float _appearDurationRangeEnd = 0.5f;
    public float _appearAcceleration;
    public float _targetDelay = 0.5f;

    /// <summary>World units, unlike the height of the burst.</summary>
    public float _targetHeight;
    public float _targetDurationRangeStart = 0.3f;
    public float _targetDurationRangeEnd = 0.5f;
    public float _targetAcceleration;

    /// <summary>A flash for each that arrives; one at a time.</summary>
    public Node? _finishEffect;
    public float _finishEffectRepeatTime = 0.2f;

    private Action? _callback;
    private int _endBulletCount;
    private float _finishTime;

    /// <summary>Restarts, also in the middle of a burst. Without a target nothing happens.</summary>
    public void Play(Node? target = null, Action? callback = null)
    {
        _target = target ?? _target;
        if (!_target.Alive())
        {
            return;
        }

        _callback = callback;
        _endBulletCount = 0;
        Node.SetActive(true);
        foreach (var bullet in _bulletList)
        {
            var end = new Vector3(
                Between(_appearRangeStart.X, _appearRangeEnd.X), Between(_appearRangeStart.Y, _appearRangeEnd.Y), 0);
            bullet.SetActive(true);
            var jump = TweenJump.Begin(
                bullet, Between(_appearDurationRangeStart, _appearDurationRangeEnd), Vector3.Zero, end,
                end.X < 0 ? -_appearHeight : _appearHeight);
            jump.SetAcceleration(_appearAcceleration);
            jump.SetEndDelegate(EndAppear);
        }

        _showEffect?.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (_finishEffect is { ActiveSelf: true } && (_finishTime += Time.Delta) >= _finishEffectRepeatTime)
        {
            _finishTime = 0;
            _finishEffect.SetActive(false);
        }
    }

    private void EndAppear(Node bullet, int userData1, int userData2)
    {
        if (!_target.Alive())
        {
            // Its screen went meanwhile.
            EndTarget(bullet, 0, 0);
            return;
        }

        var jump = TweenJump.Begin(
            bullet, Between(_targetDurationRangeStart, _targetDurationRangeEnd), bullet.WorldPosition, _target.WorldPosition,
            bullet.Position.X < 0 ? -_targetHeight : _targetHeight, isWorldPos: true, delay: _targetDelay);
        jump.SetAcceleration(_targetAcceleration);
        jump.SetEndDelegate(EndTarget);
    }

    private void EndTarget(Node bullet, int userData1, int userData2)
    {
        _endBulletCount++;
        bullet.SetActive(false);
        if (_finishEffect is { ActiveSelf: false })
        {
            _finishTime = 0;
            _finishEffect.SetActive(true);
        }

        if (_endBulletCount < _bulletList.Count)
        {
            return;
        }

        _showEffect?.SetActive(false);
        if (Node.Get<TimeBomb>() is null)
        {
            Node.SetActive(false);
        }

        _callback?.Invoke();
    }

    private float Between(float from, float to) => from + ((to - from) * App.VisualRandom.NextSingle());
}
