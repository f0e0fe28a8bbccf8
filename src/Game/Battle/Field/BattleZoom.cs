using System.Numerics;

namespace Brimoth;

/// <summary>Lets two fingers or the wheel zoom its node together with a background, never so far that the background's sides show.</summary>
public sealed class BattleZoom : Component
{
    private const float FrameWidth = Define.SCREEN_WIDTH;
    private const float PivotFactor = 1.5f;
    private const float TouchFactor = 0.002f;

    public float _minScale = 0.7f;
    public float _maxScale = 0.7f;

    private Node _background = null!;
    private float _backgroundSize;
    private float _pivot;
    private float _lastUpdateScale;
    private UIScrollView? _scrollView;
    private PinchZoom? _pinchZoom;

    /// <summary>The background is too narrow to zoom out of.</summary>
    private bool IsLocked => Math.Max(_minScale, FrameWidth / _backgroundSize) >= 1;

    /// <param name="backgroundSize">The background's width in design units.</param>
    /// <param name="pivot">How far the field sinks as it shrinks: one and a half times this at scale 0.</param>
    public void Init(float backgroundSize, Node background, Node foreground, float pivot, UIScrollView? scrollView)
    {
        _backgroundSize = backgroundSize;
        _background = background;
        _pivot = pivot;
        _scrollView = scrollView;
        _pinchZoom = Node.GetOrAdd<PinchZoom>();
        _pinchZoom.Enabled = !IsLocked;
        if (IsLocked)
        {
            return;
        }

        _minScale = Math.Max(_minScale, FrameWidth / backgroundSize);
        _pinchZoom.InitPinchZoom(_maxScale, _minScale, Math.Max(_minScale, _maxScale), scrollView);
        _pinchZoom.Changefactor(TouchFactor);
        foreground.Require<UITexture>().Width = Num.ToInt(backgroundSize);
        WidenBackground();
        UpdateZoom();
    }

    public void SetZoomEnable(bool enable) => _pinchZoom?.Enabled = enable && !IsLocked;

    public void UpdateZoom()
    {
        if (_pinchZoom is not { _curScale: var scale } || IsLocked || scale == _lastUpdateScale)
        {
            return;
        }

        _lastUpdateScale = scale;
        Node.Scale = _background.Scale = new Vector3(scale, scale, 1);
        Node.Position = _background.Position = new Vector3(0, -PivotFactor * _pivot * (1 - scale), 0);
        _scrollView?.PullInside(spring: true);
    }

    protected override void OnUpdate() => UpdateZoom();

    private void WidenBackground()
    {
        var aspect = SceneDirector.GetLetterBox() is { } letterBox && letterBox.IsHorizontal() ? letterBox.GetUIAspect() : 1;
        var width = Num.ToInt(aspect * _backgroundSize);
        foreach (var layer in _background.AllBelow<UITexture>())
        {
            layer.Width = Num.ToInt(width / Math.Max(layer.Node.Scale.X, 1));
        }
    }
}
