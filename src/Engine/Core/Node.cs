using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A named place in the tree. Everything in the game is a node or a <see cref="Component"/> on one.
/// A tree that hangs under no <see cref="App"/> is a stored template: it runs no hook.
/// </summary>
public sealed class Node
{
    private static readonly List<Node> NoChildren = [];
    private static readonly List<Component> NoComponents = [];

    // Most nodes are leaves: lists are made when needed.
    private List<Node> _children = NoChildren;
    private List<Component> _components = NoComponents;
    private bool _activeSelf = true;
    private int? _layer;
    private Vector3 _position;
    private Vector3 _rotation;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world;
    private bool _worldValid;
    private bool _isOnlyMoved = true;

    public Node(string name) => Name = name;

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public Node? Parent { get; private set; }

    /// <summary>The running game that this node belongs to; null for stored templates and for the dead.</summary>
    public App? App { get; private set; }

    public bool IsDestroyed { get; private set; }

    public IReadOnlyList<Node> Children => _children;

    public int ChildCount => _children.Count;

    public IReadOnlyList<Component> Components => _components;

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    // ---- Active flags, layer

    public bool ActiveSelf => _activeSelf;

    /// <summary>True when this node and all above it are switched on. False for the dead and for stored templates.</summary>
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
    internal Node CopyAlone() => new(Name)
    {
        Tag = Tag,
        _activeSelf = _activeSelf,
        _layer = _layer,
        _position = _position,
        _rotation = _rotation,
        _scale = _scale,
        _isOnlyMoved = _isOnlyMoved,
        _children = _children.Count > 0 ? new List<Node>(_children.Count) : NoChildren,
        _components = _components.Count > 0 ? new List<Component>(_components.Count) : NoComponents,
    };

    /// <summary>The panel that draws what is on this node.</summary>
    internal PanelDrawing? Drawing { get; set; }

    /// <summary>True with a panel, a widget or a free renderer on this node.</summary>
    internal bool HasDrawn { get; private set; }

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
    /// The next index of a walk whose hooks may add, remove and reorder: it begins again, since nobody is told anything twice.
    /// </summary>
    private static int After<T>(T last, int index, List<T> all) where T : class =>
        index < all.Count && all[index] == last ? index + 1 : 0;

    // ---- Place. Units are design units below "UI Root", x right, y up; angles are degrees.

    public Vector3 Position
    {
        get => _position;
        set
        {
            if (_position != value)
            {
                _position = value;
                DropWorld();
            }
        }
    }

    public Vector3 Rotation
    {
        get => _rotation;
        set
        {
            if (_rotation != value)
            {
                _rotation = value;
                _isOnlyMoved = _rotation == Vector3.Zero && _scale == Vector3.One;
                DropWorld();
            }
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            if (_scale != value)
            {
                _scale = value;
                _isOnlyMoved = _rotation == Vector3.Zero && _scale == Vector3.One;
                DropWorld();
            }
        }
    }

    /// <summary>From this node's space to the world's.</summary>
    public Matrix4x4 World => WorldReference;

    internal ref readonly Matrix4x4 WorldReference
    {
        get
        {
            if (!_worldValid)
            {
                _worldValid = true;
                if (Parent is not null && _isOnlyMoved)
                {
                    // Most nodes are only moved.
                    ref readonly var above = ref Parent.WorldReference;
                    _world = above;
                    _world.Translation = Vector3.Transform(_position, above);
                    return ref _world;
                }

                const float Radians = MathF.PI / 180;
                _world = Matrix4x4.CreateScale(_scale);
                if (_rotation != Vector3.Zero)
                {
                    _world *= Matrix4x4.CreateRotationX(_rotation.X * Radians)
                        * Matrix4x4.CreateRotationY(_rotation.Y * Radians)
                        * Matrix4x4.CreateRotationZ(_rotation.Z * Radians);
                }

                _world.Translation = _position;
                if (Parent is not null)
                {
                    _world *= Parent.WorldReference;
                }
            }

            return ref _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent is null ? value : Parent.ToLocal(value);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>A node with a scale of 0 has no inverse: every point then reads as its origin.</summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>
    /// True for a leaf that was only moved since its matrix was last asked for: what moves all the time is drawn by its
    /// parent's matrix and <see cref="Position"/>, and needs none of its own.
    /// </summary>
    internal bool IsLoose => !_worldValid && _isOnlyMoved && _children == NoChildren && Parent is not null;

    private void DropWorld()
    {
        if (HasDrawn)
        {
            Drawing?.Touch();
        }

        // A node whose matrix is not valid has no valid one below it.
        if (!_worldValid)
        {
            return;
        }

        _worldValid = false;

        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].DropWorld();
        }
    }

    // ---- Lookup. Names are data: only direct children count, hidden ones included.

    public Node? Child(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name == name)
            {
                return child;
            }
        }

        return null;
    }

    public Node? Child(int index) => (uint)index < (uint)_children.Count ? _children[index] : null;

    /// <summary>Direct children step by step: "UI/HP".</summary>
    public Node? Path(string path)
    {
        var node = this;
        var rest = path.AsSpan();
        while (node is not null && rest.Length > 0)
        {
            var slash = rest.IndexOf('/');
            var name = slash < 0 ? rest : rest[..slash];
            rest = slash < 0 ? [] : rest[(slash + 1)..];
            Node? next = null;
            foreach (var child in node._children)
            {
                if (name.SequenceEqual(child.Name))
                {
                    next = child;
                    break;
                }
            }

            node = next;
        }

        return node;
    }

    /// <summary>The nearest node of that name at any depth below this one.</summary>
    public Node? Below(string name)
    {
        for (var depth = 1; ; depth++)
        {
            var (found, isDeeper) = AtDepth(name, depth);
            if (found is not null || !isDeeper)
            {
                return found;
            }
        }
    }

    /// <summary>Level by level without a list: trees are wide, not deep.</summary>
    private (Node? Found, bool IsDeeper) AtDepth(string name, int depth)
    {
        var isDeeper = false;
        foreach (var child in _children)
        {
            if (depth == 1)
            {
                if (child.Name == name)
                {
                    return (child, true);
                }

                isDeeper |= child._children.Count > 0;
            }
            else if (child._children.Count > 0)
            {
                var (found, deeper) = child.AtDepth(name, depth - 1);
                if (found is not null)
                {
                    return (found, true);
                }

                isDeeper |= deeper;
            }
        }

        return (null, isDeeper);
    }

    /// <summary>The first node below this one, depth first, whose name holds <paramref name="part"/>.</summary>
    public Node? BelowContaining(string part)
    {
        foreach (var child in _children)
        {
            if (child.Name.Contains(part, StringComparison.Ordinal))
            {
                return child;
            }

            if (child.BelowContaining(part) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>True for this node itself and for all below it.</summary>
    public bool Contains(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node == this)
            {
                return true;
            }
        }

        return false;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
        {
            if (type.IsInstanceOfType(component))
            {
                return component;
            }
        }

        return null;
    }

    /// <summary>The nearest one on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first one on this node or below it, depth first, hidden ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
        {
            return own;
        }

        foreach (var child in _children)
        {
            if (child.GetBelow<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>All on this node and below it, depth first; a fresh list that stays whole while the tree changes.</summary>
    public List<T> AllBelow<T>(bool activeOnly = false) where T : class
    {
        var found = new List<T>();
        Collect(found, activeOnly);
        return found;
    }

    private void Collect<T>(List<T> found, bool activeOnly) where T : class
    {
        if (activeOnly && !ActiveInHierarchy)
        {
            return;
        }

        foreach (var component in _components)
        {
            if (component is T match)
            {
                found.Add(match);
            }
        }

        foreach (var child in _children)
        {
            child.Collect(found, activeOnly);
        }
    }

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
        copy._isOnlyMoved = true;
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

        if (Contains(parent))
        {
            throw new InvalidOperationException($"{this} can't move below itself.");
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
        node.DropWorld();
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
        HasDrawn |= component is UIWidget or UIPanel or FreeRenderer;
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

    /// <summary>From this call on the node and all below it are dead: nothing finds, counts or calls them.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        var app = App;
        Parent?._children.Remove(this);
        app?.Painter.StructureChanged();
        Die(app);
        Parent = null;
    }

    private void Die(App? app)
    {
        IsDestroyed = true;
        ActiveInHierarchy = false;
        foreach (var component in _components)
        {
            component.Die(app);
        }

        foreach (var child in _children)
        {
            child.Die(app);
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
