namespace Brimoth.Engine;

/// <summary>Advances all motions between update and late update. Hidden components are paused.</summary>
internal sealed class MotionRunner(App app)
{
    /// <summary>In the order of their starts; null where a motion has ended in this frame.</summary>
    private readonly List<Component?> _moving = [];
    private readonly HashSet<Component> _listed = [];

    public void Add<T>(T component) where T : Component, IMoving
    {
        if (_listed.Add(component))
        {
            _moving.Add(component);
        }
    }

    public void Run()
    {
        // What starts in this step moves in the next frame.
        var count = _moving.Count;
        for (var i = 0; i < count; i++)
        {
            var component = _moving[i]!;
            if (component.IsDestroyed || (component.IsRunning && !Move(component)))
            {
                _listed.Remove(component);
                _moving[i] = null;
            }
        }

        _moving.RemoveAll(static component => component is null);
    }

    private bool Move(Component component)
    {
        try
        {
            return ((IMoving)component).Move();
        }
        catch (Exception e)
        {
            app.Report(component, e);
            return true;
        }
    }
}
