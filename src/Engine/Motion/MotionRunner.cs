namespace Brimoth.Engine;

/// <summary>A component that moves by itself: a tween, a clip, a rig. It is listed only while it plays.</summary>
internal interface IMoving
{
    bool IsListed { get; set; }

    /// <summary>One frame; false once it has come to rest.</summary>
    bool Move();
}

/// <summary>Advances all motions between update and late update. Hidden components are paused.</summary>
internal sealed class MotionRunner(App app)
{
    private readonly List<Component> _moving = [];

    public void Add<T>(T component) where T : Component, IMoving
    {
        if (!component.IsListed)
        {
            component.IsListed = true;
            _moving.Add(component);
        }
    }

    public void Run()
    {
        // What starts in this step moves in the next frame.
        var count = _moving.Count;
        for (var i = 0; i < count; i++)
        {
            if (_moving[i].IsRunning)
            {
                app.Guard(_moving[i], static c => ((IMoving)c).IsListed = ((IMoving)c).Move());
            }
        }

        _moving.RemoveAll(static c => c.IsDestroyed || !((IMoving)c).IsListed);
    }
}
