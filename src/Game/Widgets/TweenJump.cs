using System.Numerics;

namespace Brimoth;

/// <summary>
/// Carries a node over the ground in arcs, on scaled time. It follows whatever else moves the node meanwhile. One a
/// node; its end callback runs once, and never after <see cref="Remove"/>.
/// </summary>
public sealed class TweenJump : Component
{
    /// <summary>How far a bounce goes on, and what it keeps of the hop before.</summary>
    private const float BounceWay = 0.07f;
    private const float BounceHeight = 0.2f;
    private const float BounceDuration = 0.65f;

    [NotCopied]
    private Action<Node, int, int, int>? _bounceDelegate;

    private Node? _target;
    private bool _isWorldPos;
    private Vector3 _startPosition;
    private Vector3 _endPos;
    private Vector3 _previousPos;
    private float _duration = 1;
    private float _elapsed;
    private float _delay;
    private float _height;
    private int _jumps = 1;
    private int _bounce;
    private bool _isWidth;
    private bool _isAcceleration;
    private float _acceleration;
    private float _accelerationValue;

    [NotCopied]
    private bool _isJump;

    /// <summary>Handed back to the callbacks.</summary>
    public int _userData1;
    public int _userData2;

    /// <summary>Gets the node and the two user values.</summary>
    [NotCopied]
    public Action<Node, int, int>? _endDelegate;

    public static TweenJump Begin(
        Node target, float duration, Vector3 start, Vector3 end, float height, int jumps = 1, int bounce = 0,
        bool isWorldPos = false, float delay = 0)
    {
        var jump = Get(target);
        jump.SetJump(target, duration, start, end, height, jumps, bounce, isWorldPos, delay);
        return jump;
    }

    public static TweenJump Get(Node target) => target.GetOrAdd<TweenJump>();

    public static void Remove(Node target) => target.Get<TweenJump>()?.Destroy();

    public void SetJump(
        Node target, float duration, Vector3 start, Vector3 end, float height, int jumps = 1, int bounce = 0,
        bool isWorldPos = false, float delay = 0)
    {
        _target = target;
        _isWorldPos = isWorldPos;
        _duration = duration;
        _height = height;
        _jumps = jumps;
        _bounce = bounce;
        _delay = delay;
        _elapsed = 0;
        _startPosition = start;
        _endPos = end - start;
        _isJump = true;
        Place = _previousPos = start;
    }

    /// <summary>Moves the end while the node is on its way.</summary>
    public void SetEndPos(Vector3 end) => _endPos = end - _startPosition;

    public Vector3 GetEndPos() => _startPosition + _endPos;

    /// <summary>Ever faster from now on, up to 1 + strength times after a full duration.</summary>
    public void SetAcceleration(float strength)
    {
        _isAcceleration = true;
        _acceleration = 0;
        _accelerationValue = strength;
    }

    /// <summary>The arc goes sideways.</summary>
    public void SetWidth() => _isWidth = true;

    public void StopJump() => _isJump = false;

    public bool IsDone() => !_isJump;

    /// <summary>Gets the node, the bounces left and the two user values.</summary>
    public void SetBounceDelegate(Action<Node, int, int, int>? callback) => _bounceDelegate = callback;

    public void SetEndDelegate(Action<Node, int, int>? callback) => _endDelegate = callback;

    private Vector3 Place
    {
        get => _isWorldPos ? _target!.WorldPosition : _target!.Position;
        set
        {
            if (_isWorldPos)
            {
                _target!.WorldPosition = value;
            }
            else
            {
                _target!.Position = value;
            }
        }
    }

    protected override void OnUpdate()
    {
        if (!_isJump || !_target.Alive())
        {
            return;
        }

        var step = Time.Delta;
        if (_delay > 0)
        {
            _delay = Math.Max(0, _delay - step);
            return;
        }

        _elapsed += step;
        if (_isAcceleration && _elapsed < _duration)
        {
            _elapsed += step * _accelerationValue * Math.Clamp(_acceleration / _duration, 0, 1);
            _acceleration += step;
        }

        var t = _duration <= 0 ? 1 : Math.Clamp(_elapsed / _duration, 0, 1);
        var phase = t * _jumps % 1;
        var arc = 4 * _height * phase * (1 - phase);
        _startPosition += Place - _previousPos;
        _previousPos = _startPosition + (t * _endPos) + (_isWidth ? new Vector3(arc, 0, 0) : new Vector3(0, arc, 0));
        Place = _previousPos;
        if (_elapsed >= _duration)
        {
            Land();
        }
    }

    private void Land()
    {
        if (_bounce < 1)
        {
            _isJump = false;
            Place = _startPosition + _endPos;
            _endDelegate?.Invoke(Node, _userData1, _userData2);
            return;
        }

        _bounceDelegate?.Invoke(Node, _bounce, _userData1, _userData2);
        if (!_isJump || !_target.Alive())
        {
            return;
        }

        var way = _endPos.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(_endPos) * BounceWay;
        var from = Place;
        SetJump(
            _target, _duration * BounceDuration, from, from + way, _height * BounceHeight, 1, _bounce - 1, _isWorldPos,
            _delay * BounceHeight);
    }
}
