using System.Numerics;

namespace Brimoth;

/// <summary>Fits content of another design size to the screen. The camera itself is fixed, so the node is scaled in its place.</summary>
public sealed class MultiScaleCamera : Component
{
    /// <summary>Half the height that the camera sees, in world units.</summary>
    private const float CameraSize = Projection.Height / 2 / Projection.DesignPerWorld;

    public float desiredWidth = Projection.Width;
    public float desiredHeight = Projection.Height;
    public float pixelsToUnits = Projection.DesignPerWorld;
    public ScalePolicy scalePolicy;

    public enum ScalePolicy
    {
        SHOW_ALL = 0,
        EXACT_FIT = 1,
        FIXED_WIDTH = 2,
        FIXED_HEIGHT = 3,
        NO_BORDER = 4,
        STRETCH = 5,
    }

    /// <summary>Above 1 the design is wider than the screen.</summary>
    private float AspectRatio => desiredWidth / desiredHeight / ((float)Screen.Width / Screen.Height);

    /// <summary>Shows two world units from top to bottom.</summary>
    public void Set() => Fit(1);

    /// <summary>Shows the design size.</summary>
    public void Set2()
    {
        var size = desiredHeight / 2 / pixelsToUnits;
        Fit(scalePolicy switch
        {
            ScalePolicy.FIXED_WIDTH => size * Math.Max(1, AspectRatio),
            ScalePolicy.FIXED_HEIGHT => size * Math.Min(1, AspectRatio),
            ScalePolicy.STRETCH => CameraSize / Node.Scale.Y,
            _ => size,
        });
    }

    private void Fit(float size)
    {
        if (scalePolicy != ScalePolicy.SHOW_ALL)
        {
            var scale = CameraSize / size;
            var stretch = scalePolicy is ScalePolicy.EXACT_FIT or ScalePolicy.STRETCH ? 1 / AspectRatio : 1;
            Node.Scale = new Vector3(scale * stretch, scale, 1);
        }
    }
}
