using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A named place in the tree. Everything in the game is a node or a <see cref="Component"/> on one.
/// A tree that hangs under no <see cref="App"/> is a stored template: it runs no hook.
/// </summary>
public sealed partial class Node
{
    private static readonly List<Node> NoChildren = [];
    private static readonly List<Component> NoComponents = [];

    // Most nodes are leaves: lists are made when needed.
    private List<Node> _children = NoChildren;
    private List<Component> _components = NoComponents;
    private bool _activeSelf = true;
    private int? _layer;

    public Node(string name) => Name = name;

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public Node? Parent { get; private set; }

    /// <summary>The running game that this node belongs to; null for stored templates and destroyed nodes.</summary>
    public App? App { get; private set; }

    public bool IsDestroyed { get; private set; }

    public IReadOnlyList<Node> Children => _children;

    public int ChildCount => _children.Count;

    public IReadOnlyList<Component> Components => _components;

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    // ---- Active flags, layer

    public bool ActiveSelf => _activeSelf;

    /// <summary>True when this node and all above it are switched on. False for destroyed nodes and stored templates.</summary>
    public bool ActiveInHierarchy { get; private set; }

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed)
        {
            return;
        }

        _activeSelf = active;
        RefreshActive();
    }

    /// <summary>Inherited from the parent unless set here.</summary>
    public int Layer
    {
        get => _layer ?? Parent?.Layer ?? Layers.Default;
        set
        {
            _layer = value;
            App?.Painter.StructureChanged();
        }
    }

    internal int? OwnLayer => _layer;

    /// <summary>Its copy while the tree around is copied.</summary>
    internal Node? Twin { get; set; }

    internal List<Node> ChildList => _children;

    internal List<Component> ComponentList => _components;

    /// <summary>A stored node of the same name, place and flag, with room for as many components and children.</summary>
    internal Node ShallowCopy() => new(Name)
    {
        Tag = Tag,
        _activeSelf = _activeSelf,
        _layer = _layer,
        _position = _position,
        _rotation = _rotation,
        _scale = _scale,
        _isTranslationOnly = _isTranslationOnly,
        _children = _children.Count > 0 ? new List<Node>(_children.Count) : NoChildren,
        _components = _components.Count > 0 ? new List<Component>(_components.Count) : NoComponents,
    };

    /// <summary>The panel that draws what is on this node.</summary>
    internal PanelDrawing? Drawing { get; set; }

    /// <summary>True with a panel, a widget or a free renderer on this node.</summary>
    internal bool HasDrawable { get; private set; }

    /// <param name="isNew">A hook at the creation may have switched the node on before all of its components were there.</param>
    private void RefreshActive(bool isNew = false)
    {
        var active = _activeSelf && App is not null && (Parent is null || Parent.ActiveInHierarchy);
        if (active == ActiveInHierarchy && !(active && isNew))
        {
            return;
        }

        ActiveInHierarchy = active;
        App?.Painter.StructureChanged();
        if (active && HasDrawable)
        {
            // It may have moved meanwhile.
            Drawing?.Touch();
        }

        for (var i = 0; i < _components.Count;)
        {
            var component = _components[i];
            component.RefreshEnabled();
            i = After(component, i, _components);
        }

        for (var i = 0; i < _children.Count;)
        {
            var child = _children[i];
            child.RefreshActive(isNew);
            i = After(child, i, _children);
        }
    }

    /// <summary>
    /// The next index in a list that hooks may have changed. After a change the loop restarts, which is safe: no hook runs twice.
    /// </summary>
    private static int After<T>(T last, int index, List<T> all) where T : class =>
        index < all.Count && all[index] == last ? index + 1 : 0;

    // ---- Order. Child order is list order, arrow order and layout order.

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is { } parent)
            {
                parent._children.Remove(this);
                parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
                App?.Painter.StructureChanged();
            }
        }
    }

    public void SetFirst() => SiblingIndex = 0;

    public void SetLast() => SiblingIndex = int.MaxValue;

    // ---- Adding

    /// <summary>A new, empty last child.</summary>
    public Node AddChild(string name)
    {
        var node = new Node(name);
        Attach(node);
        return node;
    }

    /// <summary>
    /// Copies a stored template or a live node, run-time state included, and hangs the copy under this node as its
    /// last child, switched on, at position 0 with scale 1. All <see cref="Component.OnCreate"/> have run on return.
    /// </summary>
    public Node AddChild(Node template)
    {
        var copy = Copier.Copy(template);
        copy._activeSelf = true;
        copy._position = copy._rotation = Vector3.Zero;
        copy._scale = Vector3.One;
        copy._isTranslationOnly = true;
        copy._layer = null;
        Attach(copy);
        return copy;
    }

    /// <summary>Moves this node, with all below it, under another one. Its local place stays.</summary>
    public void SetParent(Node parent)
    {
        if (parent == Parent || IsDestroyed)
        {
            return;
        }

        if (Contains(parent) || parent.IsDestroyed)
        {
            throw new InvalidOperationException($"{this} can't move below {(parent.IsDestroyed ? "what is destroyed" : "itself")}.");
        }

        Parent?._children.Remove(this);
        Parent?.App?.Painter.StructureChanged();
        Parent = null;
        parent.Attach(this);
    }

    internal void Attach(Node node)
    {
        if (IsDestroyed)
        {
            throw new InvalidOperationException($"{this} is destroyed and takes no child ({node.Name}).");
        }

        node.Parent = this;
        if (_children == NoChildren)
        {
            _children = [];
        }

        _children.Add(node);
        node.InvalidateWorld();
        if (App is not null)
        {
            node.Enter(App);
        }
    }

    /// <summary>Joins the running game: every component is created, parents first, then all are enabled.</summary>
    internal void Enter(App app)
    {
        var isNew = App is null;
        SetApp(app);
        if (isNew)
        {
            Create();
        }

        RefreshActive(isNew);
        app.Painter.StructureChanged();
    }

    private void SetApp(App app)
    {
        App = app;
        foreach (var child in _children)
        {
            child.SetApp(app);
        }
    }

    private void Create()
    {
        for (var i = 0; i < _components.Count;)
        {
            var component = _components[i];
            component.Create();
            i = After(component, i, _components);
        }

        for (var i = 0; i < _children.Count;)
        {
            var child = _children[i];
            child.Create();
            i = After(child, i, _children);
        }
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    internal Component Add(Component component)
    {
        if (IsDestroyed)
        {
            throw new InvalidOperationException($"{this} is destroyed and takes no {component.GetType().Name}.");
        }

        component.Node = this;
        if (_components == NoComponents)
        {
            _components = [];
        }

        _components.Add(component);
        HasDrawable |= component is UIWidget or UIPanel or FreeRenderer;
        if (App is not null)
        {
            component.Create();
            component.RefreshEnabled();
            App.Painter.StructureChanged();
        }

        return component;
    }

    internal void Remove(Component component)
    {
        _components.Remove(component);
        App?.Painter.StructureChanged();
    }

    // ---- Removal

    /// <summary>From this call on the node and all below it are destroyed: nothing finds, counts or calls them.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        var app = App;
        Parent?._children.Remove(this);
        app?.Painter.StructureChanged();
        MarkDestroyed(app);
        Parent = null;
    }

    private void MarkDestroyed(App? app)
    {
        IsDestroyed = true;
        ActiveInHierarchy = false;
        foreach (var component in _components)
        {
            component.MarkDestroyed(app);
        }

        foreach (var child in _children)
        {
            child.MarkDestroyed(app);
        }

        App = null;
    }

    /// <summary>Detaches and destroys all children at once, so that a count or a layout in the same call is right.</summary>
    public void RemoveChildren()
    {
        for (var i = _children.Count - 1; i >= 0; i--)
        {
            _children[i].Destroy();
        }
    }

    /// <summary>Keeps this node when the scene changes.</summary>
    public void Keep()
    {
        if (App is { } app)
        {
            SetParent(app.Kept);
        }
    }
}
