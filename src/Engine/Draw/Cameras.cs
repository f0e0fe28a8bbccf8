namespace Brimoth.Engine;

/// <summary>What is seen, and through what.</summary>
public sealed class Cameras(App app)
{
    /// <summary>The one enabled last.</summary>
    public PerspectiveCamera? WorldCamera { get; internal set; }

    /// <summary>How <see cref="Layers.World"/> is seen; flat without a camera of its own.</summary>
    public Projection World => WorldCamera is { IsRunning: true } camera ? camera.Projection : Projection.UI;

    /// <summary>What is not seen can't be pressed either.</summary>
    public bool Sees(int layer) => (layer == Layers.SleepMode) == (app.UILayer == Layers.SleepMode);

    public Projection For(int layer) => layer == Layers.World ? World : Projection.UI;
}
