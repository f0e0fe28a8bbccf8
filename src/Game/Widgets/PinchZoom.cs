/*
 * Holds a zoom factor that the base class changes and clamps; callers read it through _curScale
 * and apply it themselves.
 */
namespace Brimoth;

/// <summary>Keeps a scale that another component applies.</summary>
public sealed class PinchZoom : PinchZoomBase
{
    public PinchZoom()
    {
        Value = 1;
        SetBounds(0.5f, 1);
        (TouchFactor, MouseFactor) = (0.02f, 0.1f);
    }

    public float _curScale => Value;

    public void InitPinchZoom(float curScale, float minScale, float maxScale, UIScrollView? scrollView)
    {
        Value = curScale;
        SetBounds(minScale, maxScale);
        SetScrollView(scrollView);
    }

    public void ChangeScale(float minScale, float maxScale) => SetBounds(minScale, maxScale);

    public void UpdateScale(float delta) => Add(delta);

    /// <summary>
    /// Steps are relative: from 0.8, W leads to 0.88 and E to 0.72, before clamping.
    /// </summary>
    protected override float ValueAfterKey(bool isLarger) => Value * (isLarger ? 1.1f : 0.9f);
}
