/*
 * Turns a parsed template into a tree of nodes. Read makes the root element, Build decides between
 * a nested template and a plain node, and ReadChildren comes back to Build for child nodes, so the
 * tree grows depth first with the Context copied downwards. A "Use" starts a new reader one level
 * deeper, which shares the style and gets the same parent. References to nodes gather in
 * _references and are resolved at the end of Read, once the tree stands. Errors are logged with
 * file and line, and a placeholder stands in for a template that can't be built.
 */
using System.Runtime.CompilerServices;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>Builds the tree of one template. Nested templates get a reader of their own.</summary>
internal sealed partial class TemplateReader
{
    /// <summary>
    /// Beyond this depth a template is taken to use itself. The outermost reader is at 0.
    /// </summary>
    private const int MaxNesting = 20;
    private static readonly Rect Frame = new(-Projection.Width / 2, -Projection.Height / 2, Projection.Width, Projection.Height);
    /// <summary>
    /// Keeps the style made from a style template for as long as that template lives, so later
    /// readers needn't make it again.
    /// </summary>
    private static readonly ConditionalWeakTable<Template, TemplateStyle> Styles = [];

    /// <summary>Rectangles of the nodes read so far, for the rows around them.</summary>
    private static readonly ConditionalWeakTable<Node, StrongBox<Rect>> Sizes = [];

    private readonly Template _template;
    private readonly IResources? _resources;
    private readonly ILog _log;
    private readonly int _nesting;
    /// <summary>
    /// Actions that wait for the finished tree. Each reader has its own list, so a "#path" starts
    /// at the root of the template it is written in.
    /// </summary>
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

    public Node Read() => Read(new Context(Frame, Style.Atlas, Scrolls: false), use: null, parent: null).Node;

    public void Warn(XElement xml, string message) => Warn(_template, xml, message);

    public T? Load<T>(TemplateElement element, string path) where T : class
    {
        var found = _resources?.Find<T>(path);
        if (found is null)
        {
            element.Warn($"there is no {typeof(T).Name.ToLowerInvariant()} \"{path}\"");
        }

        return found;
    }

    /// <summary>
    /// Gives 0 if the XML was loaded without line information.
    /// </summary>
    internal static int LineOf(XElement xml) => ((IXmlLineInfo)xml).LineNumber;

    private void Warn(Template template, XElement xml, string message) =>
        _log.Error($"{template.File}({LineOf(xml)}): {message}");

    /// <param name="use">The "Use" element of another template that asks for this one.</param>
    private (Node Node, Rect Rect) Read(Context context, TemplateElement? use, Node? parent)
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

        // Build gives null when the root's "when" is off, but the caller needs a node, hence the
        // placeholder.
        var result = Build(RootElement(root, use), context, parent) ?? Placeholder(_template.Name);
        result.Node.Name = use?.Text("name") ?? _template.Name;
        // Runs before the children of the "Use" are read; those belong to the outer reader and its
        // own list.
        foreach (var resolve in _references)
        {
            resolve(result.Node);
        }

        return result;
    }

    /// <summary>The attributes of the "Use" fill the parameters; its other ones override those of the root.</summary>
    private TemplateElement RootElement(XElement root, TemplateElement? use)
    {
        // Reading through use.Text fills in the outer template's parameters. A name that the root
        // doesn't know is reported later by the root element, which gets it as an override.
        var arguments = use?.AttributeNames.Where(name => name is not ("template" or "when")).ToDictionary(n => n, n => use.Text(n)!) ?? [];
        var parameters = new Dictionary<string, string>();
        foreach (var (name, fallback) in _template.Parameters)
        {
            // Remove takes a parameter out of the arguments, so what is left after the loop are
            // the overrides. With a parameter "title", title="Shop" size="80" fills {title} and
            // overrides the root's size. A null fallback means that a value is required.
            var value = arguments.Remove(name, out var given) ? given : fallback;
            if (value is null)
            {
                Action<string> warn = use is null ? message => Warn(root, message) : use.Warn;
                warn($"{_template.Name} needs a value for \"{name}\"");
            }

            parameters[name] = value ?? "";
        }

        var element = new TemplateElement(this, root, parameters, overrides: arguments);
        element.MarkUsed("params");
        return element;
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
        // An absent "when" builds the element, and so does other text, even "false". With
        // when="{icon}", an empty parameter leaves the element out.
        if (e.Text("when") is "" or "0")
        {
            return null;
        }

        if (e.Text("atlas") is { Length: > 0 } atlas)
        {
            context = context with { Atlas = atlas };
        }

        var built = e.Name == "Use" ? BuildUse(e, context, parent) : BuildNode(e, context, parent);
        // For a "Use", the nested reader has recorded its own file for the same node before; this
        // call follows with the place of the "Use".
        NodeOrigins.Set(built.Node, _template.File, e.Line);
        return built;
    }

    private (Node Node, Rect Rect) BuildUse(TemplateElement e, Context context, Node? parent)
    {
        var (node, rect) = e.Text("template") is { } path && Load<Template>(e, path) is { } used
            ? new TemplateReader(used, _resources, _log, this).Read(context, e, parent)
            : Placeholder(e.Text("name") ?? "Use");
        // A placeholder has no parent yet. The root of a nested template was attached while it was
        // built, because depths are counted from the widgets above it.
        if (node.Parent is null)
        {
            parent?.Attach(node);
        }

        // The children of the "Use" are read by this reader, with this template's parameters, into
        // the finished nested node: "Set" changes nodes in it, other elements add to it.
        ReadChildren(e, node, context with { Area = AreaInside(node, rect, context.Area) });
        return (node, rect);
    }

    private (Node Node, Rect Rect) BuildNode(TemplateElement e, Context context, Node? parent)
    {
        var node = new Node(e.Text("name") ?? e.Name);
        // Before the components are filled, as WidgetAround climbs the parents.
        parent?.Attach(node);
        if (!AddComponents(e, node))
        {
            e.Warn($"there is no element {e.Name}");
            node.Add<UISprite>().ShowMissing();
        }

        // Loops over a copy, because filling can add components, such as the one for textId or a
        // placeholder sprite.
        foreach (var component in node.Components.ToArray())
        {
            Fill(component, e, context);
        }

        ApplyNode(node, e);
        var rect = e.Name is "Row" or "Column" ? ArrangeLine(e, node, context) : Arrange(e, node, context);
        foreach (var component in node.Components)
        {
            Connect(component);
        }

        // Kept for a row or column around this node, which may belong to another reader; hence the
        // static table.
        Sizes.AddOrUpdate(node, new StrongBox<Rect>(rect));
        e.WarnOfUnused();
        return (node, rect);
    }

    /// <summary>A row or column is as large as its children, so they are read first.</summary>
    private Rect ArrangeLine(TemplateElement e, Node node, Context context)
    {
        // The line has no size yet, so the children get an empty area, in which "*" is 0.
        ReadChildren(e, node, context with { Area = default });
        var rect = LayOutLine(e, node, isRow: e.Name == "Row");
        Place(node, e, rect, context.Area);
        return rect;
    }

    /// <summary>Any other node has its own size, in which its children are placed.</summary>
    private Rect Arrange(TemplateElement e, Node node, Context context)
    {
        // A widget's own rectangle counts first. Otherwise a size is centred on the node, "200
        // 100" giving (-100, -50, 200, 100), and without one the rectangle is empty.
        var rect = node.Get<UIWidget>()?.LocalRect
            ?? (Size(e, context.Area) is { } size ? new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y) : default);
        Place(node, e, rect, context.Area);
        AddCollider(node, e, context);
        // After Place, as AreaInside needs the position of a node without a size: an area starting
        // at x = -100 starts at -130 inside a node at x = 30. Scrolls stays on for what lies below
        // a "Scroll".
        ReadChildren(e, node, new Context(AreaInside(node, rect, context.Area), context.Atlas, context.Scrolls || e.Name == "Scroll"));
        return rect;
    }

    /// <summary>A node without a size hands on the area around it.</summary>
    private static Rect AreaInside(Node node, Rect own, Rect outer) =>
        own.Width > 0 || own.Height > 0 ? own : outer with { X = outer.X - node.Position.X, Y = outer.Y - node.Position.Y };

    private static bool AddComponents(TemplateElement e, Node node)
    {
        // An empty list is a known element without components, null an unknown one. The sprite
        // comes before the button, because FillButton reads the image it was given; a size also
        // asks for the sprite, as the widget that holds it.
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
        // Goes in document order, so a "Set" finds only nodes that were read before it, such as
        // those of the "Use" it stands in.
        foreach (var child in e.Children)
        {
            switch (child.Name)
            {
                case "Set" when node.Path(child.Text("node") ?? "") is { } target:
                    Change(target, child, inside);
                    break;
                case "Set":
                    child.Warn($"there is no node \"{child.Text("node")}\"");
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
        // Needs no WarnOfUnused: each attribute but the class is taken as a member name, and Set
        // warns of those it can't find.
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

        // Checked after the loop, when the clips are in the player. A clip whose file wasn't found
        // is not among them.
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
        // Place writes the whole position, so without either attribute it would send the node back
        // to 0, 0.
        if (e.Text("at") is not null || e.Text("anchor") is not null)
        {
            // The widget on the target's parent gives the area if there is one; context.Area
            // belongs to the node that the "Set" stands in.
            Place(node, e, node.Get<UIWidget>()?.LocalRect ?? default, node.Parent?.Get<UIWidget>()?.LocalRect ?? context.Area);
        }

        AddCollider(node, e, context);
        ReadChildren(e, node, context with { Area = node.Get<UIWidget>()?.LocalRect ?? context.Area });
        e.WarnOfUnused();
    }
}
