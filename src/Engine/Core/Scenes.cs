namespace Brimoth.Engine;

/// <summary>A scene change under way.</summary>
public sealed class SceneLoad
{
    public bool IsDone { get; internal set; }
}

/// <summary>Scenes by name. A change destroys all but the kept nodes and takes at least one frame.</summary>
public sealed class Scenes(App app)
{
    private readonly Dictionary<string, Action<Node>> _builders = [];
    private (string Name, SceneLoad Load)? _next;

    /// <summary>The name of the running scene; empty before the first.</summary>
    public string Current { get; private set; } = "";

    public Node? Root { get; private set; }

    /// <summary>The builder fills the scene's empty root node.</summary>
    public void Register(string name, Action<Node> build) => _builders[name] = build;

    public SceneLoad Load(string name)
    {
        if (!_builders.ContainsKey(name))
        {
            throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
        }

        // Of two in one frame the last one counts; whoever waits for the other must not wait for ever.
        var load = _next?.Load ?? new SceneLoad();
        _next = (name, load);
        return load;
    }

    internal void Advance()
    {
        if (_next is not { } next)
        {
            return;
        }

        _next = null;
        Root?.Destroy();
        Current = next.Name;
        Root = app.Root.AddChild(next.Name);
        try
        {
            _builders[next.Name](Root);
        }
        catch (Exception e)
        {
            app.Log.Error($"The scene \"{next.Name}\" could not be built whole.", e);
        }

        next.Load.IsDone = true;
    }
}
