using System.Numerics;
using System.Runtime.CompilerServices;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>Builds the tree of one template. Nested templates get a reader of their own.</summary>
internal sealed partial class TemplateReader
{
    private const int MaxNesting = 20;
    private static readonly Rect Frame = new(-Projection.Width / 2, -Projection.Height / 2, Projection.Width, Projection.Height);
    private static readonly ConditionalWeakTable<Template, TemplateStyle> Styles = [];
    private static readonly Dictionary<string, string> NoParameters = [];

    /// <summary>Rectangles of the nodes read so far, for the rows around them.</summary>
    private static readonly ConditionalWeakTable<Node, StrongBox<Rect>> Sizes = [];

    private readonly Template _template;
    private readonly IResources? _resources;
    private readonly ILog _log;
    private readonly int _nesting;
    private readonly List<Action<Node>> _references = [];

    public TemplateReader(Template template, IResources? resources, ILog log, TemplateReader? outer = null)
    {
        _template = template;
        _resources = resources;
        _log = log;
        _nesting = outer is null ? 0 : outer._nesting + 1;
        Style = outer?.Style ?? (resources?.Find<Template>("Common/", "Style") is { } style
            ? Styles.GetValue(style, s => new TemplateStyle(s.Root, (xml, message) => Warn(s, xml, message)))
            : new TemplateStyle(null, Warn));
    }

    public TemplateStyle Style { get; }

    /// <summary>What an element inherits from its parents. The area is the parent's rectangle in the parent's own space.</summary>
    private readonly record struct Context(Rect Area, string Atlas, bool Scrolls);

    public Node Read() => Read(new Context(Frame, Style.Atlas, Scrolls: false), null, null, null).Node;

    public void Warn(XElement xml, string message) => Warn(_template, xml, message);

    public T? Load<T>(TemplateElement element, string path) where T : class
    {
        var slash = path.LastIndexOf('/') + 1;
        var found = _resources?.Find<T>(path[..slash], path[slash..]);
        if (found is null)
        {
            element.Warn($"there is no {typeof(T).Name.ToLowerInvariant()} \"{path}\"");
        }

        return found;
    }

    private void Warn(Template template, XElement xml, string message) =>
        _log.Error($"{template.File}({((IXmlLineInfo)xml).LineNumber}): {message}");

    private (Node Node, Rect Rect) Read(
        Context context, IReadOnlyDictionary<string, string>? arguments, XElement? user, Node? parent)
    {
        if (_template.Root is not { } root)
        {
            _log.Error(_template.Error);
            return Placeholder(_template.Name);
        }

        if (_nesting > MaxNesting)
        {
            Warn(root, "it uses itself");
            return Placeholder(_template.Name);
        }

        var parameters = _template.ReadParameters();
        Dictionary<string, string>? overrides = null;
        foreach (var (name, value) in arguments ?? NoParameters)
        {
            if (parameters.ContainsKey(name))
            {
                parameters[name] = value;
            }
            else
            {
                (overrides ??= [])[name] = value;
            }
        }

        foreach (var (name, value) in parameters)
        {
            if (value is null)
            {
                Warn(user ?? root, $"{_template.Name} needs a value for \"{name}\"");
                parameters[name] = "";
            }
        }

        var element = new TemplateElement(this, root, parameters, overrides);
        _ = element.Text("params");
        var result = Build(element, context, parent) ?? Placeholder(_template.Name);
        result.Node.Name = arguments?.GetValueOrDefault("name") ?? _template.Name;
        foreach (var resolve in _references)
        {
            resolve(result.Node);
        }

        return result;
    }

    private static (Node, Rect) Placeholder(string name)
    {
        var node = new Node(name);
        var sprite = node.Add<UISprite>();
        sprite.ShowMissing();
        return (node, sprite.LocalRect);
    }

    private (Node Node, Rect Rect)? Build(TemplateElement e, Context context, Node? parent)
    {
        if (e.Text("when") is "" or "0")
        {
            return null;
        }

        if (e.Text("atlas") is { Length: > 0 } atlas)
        {
            context = context with { Atlas = atlas };
        }

        return e.Name == "Use" ? BuildUse(e, context, parent) : BuildNode(e, context, parent);
    }

    private (Node Node, Rect Rect) BuildUse(TemplateElement e, Context context, Node? parent)
    {
        var (node, rect) = e.Text("template") is { } path && Load<Template>(e, path) is { } used
            ? new TemplateReader(used, _resources, _log, this).Read(context, Arguments(), e.Xml, parent)
            : Placeholder(e.Text("name") ?? "Use");
        if (node.Parent is null)
        {
            parent?.Attach(node);
        }

        ReadChildren(e, node, context with { Area = AreaInside(node, rect, context.Area) });
        return (node, rect);

        Dictionary<string, string> Arguments() =>
            e.AttributeNames.Where(n => n is not ("template" or "when")).ToDictionary(n => n, n => e.Text(n)!);
    }

    private (Node Node, Rect Rect) BuildNode(TemplateElement e, Context context, Node? parent)
    {
        var node = new Node(e.Text("name") ?? e.Name);
        parent?.Attach(node);
        if (!AddComponents(e, node))
        {
            e.Warn($"there is no element {e.Name}");
            node.Add<UISprite>().ShowMissing();
        }

        foreach (var component in node.Components.ToArray())
        {
            Fill(component, e, context);
        }

        ApplyNode(node, e);
        Rect rect;
        if (e.Name is "Row" or "Column")
        {
            ReadChildren(e, node, context with { Area = default });
            rect = LayOutLine(e, node, e.Name == "Row");
            Place(node, e, rect, context.Area);
        }
        else
        {
            var size = node.Get<UIWidget>() is null ? Size(e, context.Area) : null;
            rect = node.Get<UIWidget>()?.LocalRect ?? (size is { } s ? new Rect(-s.X / 2, -s.Y / 2, s.X, s.Y) : default);
            Place(node, e, rect, context.Area);
            AddCollider(node, e, context);
            ReadChildren(e, node, new Context(AreaInside(node, rect, context.Area), context.Atlas, context.Scrolls || e.Name == "Scroll"));
        }

        foreach (var component in node.Components)
        {
            Connect(component);
        }

        Sizes.AddOrUpdate(node, new StrongBox<Rect>(rect));
        e.WarnOfUnused();
        return (node, rect);
    }

    /// <summary>A node without a size hands on the area around it.</summary>
    private static Rect AreaInside(Node node, Rect own, Rect outer) =>
        own.Width > 0 || own.Height > 0 ? own : outer with { X = outer.X - node.Position.X, Y = outer.Y - node.Position.Y };

    private static bool AddComponents(TemplateElement e, Node node)
    {
        Type[]? types = e.Name switch
        {
            "Node" or "Row" or "Column" => [],
            "Panel" => [typeof(UIPanel)],
            "Sprite" => [typeof(UISprite)],
            "Texture" => [typeof(UITexture)],
            "Label" => [typeof(UILabel)],
            "Button" => e.Text("image") is null && e.Text("size") is null
                ? [typeof(Collider), typeof(UIButton)]
                : [typeof(UISprite), typeof(Collider), typeof(UIButton)],
            "Slider" => e.Text("image") is null ? [typeof(UISlider)] : [typeof(UISprite), typeof(UISlider)],
            "Grid" => [typeof(UIGrid)],
            "Scroll" => [typeof(UIScrollView)],
            "Input" => e.Text("image") is null && e.Text("size") is null
                ? [typeof(Collider), typeof(UIInput)]
                : [typeof(UISprite), typeof(Collider), typeof(UIInput)],
            "Rig" => [typeof(Rig)],
            "Effect" => [typeof(Particles)],
            _ => null,
        };
        foreach (var type in types ?? [])
        {
            node.Add(type);
        }

        return types is not null;
    }

    private void ReadChildren(TemplateElement e, Node node, Context inside)
    {
        foreach (var child in e.Children)
        {
            switch (child.Name)
            {
                case "Set":
                    var path = child.Text("node") ?? "";
                    if (node.Path(path) is { } target)
                    {
                        Change(target, child, inside);
                    }
                    else
                    {
                        child.Warn($"there is no node \"{path}\"");
                    }

                    break;
                case "Add":
                    ReadComponent(child, node);
                    break;
                case "Sound":
                    ReadSound(child, node.Add<AudioSource>());
                    break;
                case "Clips":
                    ReadClips(child, node.GetOrAdd<ClipPlayer>());
                    break;
                default:
                    Build(child, inside, node);
                    break;
            }
        }
    }

    private void ReadComponent(TemplateElement e, Node node)
    {
        if (ClassRegistry.Find<Component>(e.Text("class") ?? "") is not { } type)
        {
            e.Warn($"there is no component class \"{e.Text("class")}\"");
            return;
        }

        var component = node.Add(type);
        foreach (var name in e.AttributeNames.Where(n => n != "class").ToArray())
        {
            TemplateMembers.Set(component, name, e.Text(name)!, e, this, _references);
        }
    }

    private static void ReadSound(TemplateElement e, AudioSource source)
    {
        source.Sound = e.Load<Sound>("sound");
        source.Loop = e.Flag("loop");
        source.PlayOnEnable = e.Flag("onEnable");
        source.Volume = e.Number("volume", 1);
        e.WarnOfUnused();
    }

    private static void ReadClips(TemplateElement e, ClipPlayer player)
    {
        player.Default = e.Text("default") ?? "";
        player.PlayOnEnable = e.Flag("onEnable", fallback: true);
        foreach (var clip in e.Children)
        {
            if (clip.Load<ClipFile>("file") is { } file)
            {
                player.Add(clip.Text("name") ?? "", file);
            }
        }

        if (player.Default.Length > 0 && !player.Has(player.Default))
        {
            e.Warn($"there is no clip \"{player.Default}\"");
        }

        e.WarnOfUnused();
    }

    /// <summary>Other values for a node of a used template.</summary>
    private void Change(Node node, TemplateElement e, Context context)
    {
        if (e.Text("atlas") is { Length: > 0 } atlas)
        {
            context = context with { Atlas = atlas };
        }

        foreach (var component in node.Components.ToArray())
        {
            Fill(component, e, context);
        }

        ApplyNode(node, e);
        if (e.Text("at") is not null || e.Text("anchor") is not null)
        {
            Place(node, e, node.Get<UIWidget>()?.LocalRect ?? default, node.Parent?.Get<UIWidget>()?.LocalRect ?? context.Area);
        }

        AddCollider(node, e, context);
        ReadChildren(e, node, context with { Area = node.Get<UIWidget>()?.LocalRect ?? context.Area });
        e.WarnOfUnused();
    }

    // ---- Place

    private static void ApplyNode(Node node, TemplateElement e)
    {
        if (e.Text("active") is { Length: > 0 })
        {
            node.SetActive(e.Flag("active"));
        }

        if (e.Text("tag") is { } tag)
        {
            node.Tag = tag;
        }

        if (e.Text("layer") is { Length: > 0 } layer)
        {
            node.Layer = layer switch
            {
                "UI" => Layers.UI,
                "SleepMode" => Layers.SleepMode,
                "World" => Layers.World,
                _ => (int)e.Number("layer"),
            };
        }

        if (e.Numbers("scale", 1) is { } scale)
        {
            node.Scale = new Vector3(scale[0], scale.Length > 1 ? scale[1] : scale[0], 1);
        }

        if (e.Numbers("rotate", 1) is { } angle)
        {
            node.Rotation = angle.Length > 2 ? new Vector3(angle[0], angle[1], angle[2]) : new Vector3(0, 0, angle[0]);
        }
    }

    /// <summary>With an anchor, that edge of the node lies at the same edge of the area around it, moved by "at".</summary>
    private static void Place(Node node, TemplateElement e, Rect rect, Rect area)
    {
        var at = Vector2.Zero;
        if (e.Numbers("at", 2) is { } n)
        {
            at = new Vector2(n[0], n[1]);
        }

        if (e.Text("anchor") is { Length: > 0 })
        {
            var part = PivotFraction(e.Choice("anchor", Pivot.Center));
            var scale = new Vector2(node.Scale.X, node.Scale.Y);
            at += new Vector2(area.X, area.Y) + (part * new Vector2(area.Width, area.Height));
            at -= (new Vector2(rect.X, rect.Y) + (part * new Vector2(rect.Width, rect.Height))) * scale;
        }

        node.Position = new Vector3(at, 0);
    }

    /// <summary>The place of a pivot in a rectangle of size 1, from the lower left corner.</summary>
    private static Vector2 PivotFraction(Pivot pivot) => new(((int)pivot % 3) / 2f, 1 - (((int)pivot / 3) / 2f));

    /// <summary>"640 80", "60" for a square, "*" or "*-48" for the size around.</summary>
    private static Vector2? Size(TemplateElement e, Rect area)
    {
        if (e.Text("size") is not { Length: > 0 } text)
        {
            return null;
        }

        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var size = new Vector2(Length(parts[0], area.Width), Length(parts[^1], area.Height));
        if (float.IsNaN(size.X + size.Y) || parts.Length > 2)
        {
            e.Warn($"size=\"{text}\" is no size");
            return null;
        }

        return size;

        static float Length(string text, float whole)
        {
            var isPart = text.StartsWith('*');
            var digits = isPart ? text.AsSpan(1) : text;
            return digits.Length == 0 && isPart ? whole
                : !float.TryParse(digits, System.Globalization.CultureInfo.InvariantCulture, out var value) ? float.NaN
                : isPart ? whole + value : value;
        }
    }

    /// <summary>Places the visible children side by side or below each other; their own "at" moves them from there.</summary>
    private static Rect LayOutLine(TemplateElement e, Node node, bool isRow)
    {
        var gap = e.Number("gap");
        var pad = e.Number("pad");
        var length = 0f;
        var across = 0f;
        var visible = node.Children.Where(c => c.ActiveSelf).ToArray();
        foreach (var child in visible)
        {
            var rect = RectOf(child);
            length += (isRow ? rect.Width : rect.Height) + gap;
            across = MathF.Max(across, isRow ? rect.Height : rect.Width);
        }

        length = MathF.Max(0, length - gap) + (2 * pad);
        var start = e.Choice("align", Pivot.Center) switch
        {
            Pivot.Left or Pivot.Top => 0,
            Pivot.Right or Pivot.Bottom => -length,
            _ => -length / 2,
        };
        var cursor = start + pad;
        foreach (var child in visible)
        {
            var rect = RectOf(child);
            child.Position += isRow ? new Vector3(cursor - rect.X, 0, 0) : new Vector3(0, -cursor - rect.Bottom, 0);
            cursor += (isRow ? rect.Width : rect.Height) + gap;
        }

        return isRow ? new Rect(start, -across / 2, length, across) : new Rect(-across / 2, -start - length, across, length);

        static Rect RectOf(Node child)
        {
            var rect = Sizes.TryGetValue(child, out var known) ? known.Value : default;
            return new Rect(rect.X * child.Scale.X, rect.Y * child.Scale.Y, rect.Width * child.Scale.X, rect.Height * child.Scale.Y);
        }
    }

    private static void AddCollider(Node node, TemplateElement e, Context context)
    {
        if (e.Text("hit") is not null)
        {
            var collider = node.Get<Collider>() ?? node.Add<Collider>();
            if (e.Numbers("hit", 2) is { } n)
            {
                collider.Size = new Vector3(n[0], n[1], 0);
                collider.Center = n.Length > 3 ? new Vector3(n[2], n[3], 0) : default;
            }
        }

        if (node.Get<Collider>() is not null && e.Flag("drag", context.Scrolls) && node.Get<UIDragScrollView>() is null)
        {
            node.Add<UIDragScrollView>();
        }
    }
}
