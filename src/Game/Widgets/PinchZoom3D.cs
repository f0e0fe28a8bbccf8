/*
 * Drives a camera's field of view by pinch, wheel and keys. Init must hand over the camera first;
 * each change then passes through Add, which clamps the value and calls Apply to write it and
 * report it.
 */
namespace Brimoth;

/// <summary>Zooms a perspective camera.</summary>
public sealed class PinchZoom3D : PinchZoomBase
{
    private const float KeyStep = 5;

    private PerspectiveCamera? _camera;

    public PinchZoom3D()
    {
        Value = 60;
        SetBounds(15, 30);

        (TouchFactor, MouseFactor) = (0.05f, 10);
    }

    public Action? Zoomed { get; set; }

    /// <summary>Fingers that spread narrow the view, which enlarges the picture.</summary>
    protected override int SpreadSign => -1;

    public void Init(PerspectiveCamera camera, UIScrollView? scrollView)
    {
        _camera = camera;
        // Taken over unclamped; the bounds apply from the next change.
        Value = camera.FieldOfView;
        SetScrollView(scrollView);
    }

    public void ChangeValue(float minValue, float maxValue) => SetBounds(minValue, maxValue);

    public void UpdateView(float delta) => Add(delta);

    protected override void Apply()
    {
        _camera?.FieldOfView = Value;
        Zoomed?.Invoke();
    }

    protected override float ValueAfterKey(bool isLarger) => Value + (isLarger ? -KeyStep : KeyStep);

    protected override void OnUpdate()
    {
        // Until there is a camera, input neither changes the value nor holds the list.
        if (_camera is not null)
        {
            base.OnUpdate();
        }
    }
}
