using System.Reflection;

namespace Brimoth;

/// <summary>Shows one gallery page, or one template of the bundles; the arrow keys turn the pages.</summary>
public sealed class Gallery : Component
{
    private Node? _page;
    private int _index;

    public static IReadOnlyList<GalleryPage> Pages { get; } =
    [
        .. Assembly.GetExecutingAssembly().GetTypes()
            .Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(GalleryPage)))
            .Select(t => (GalleryPage)Activator.CreateInstance(t)!)
            .OrderBy(p => p.Name, StringComparer.Ordinal),
    ];

    /// <summary>Makes the running app the gallery instead of the game.</summary>
    public static Gallery Begin(App app, ContentFolder content)
    {
        GameStart.Begin(app, new GameOptions { ContentFolder = content.Path, ServerAddress = "" });
        LoadData(Path.Combine(content.Path, "patch"));
        app.Resources = content;
        var root = app.Root.AddChild("UI Root");
        root.Scale = new(1 / Projection.DesignPerWorld, 1 / Projection.DesignPerWorld, 1 / Projection.DesignPerWorld);
        root.Layer = Layers.UI;
        return root.Add<Gallery>();
    }

    /// <summary>Texts and tables, for the pages whose widgets read them.</summary>
    private static void LoadData(string bundles)
    {
        if (Directory.Exists(bundles))
        {
            TableManager.ClearData();
            DataContainer.Instance.OpenFolder(bundles);
            TableManager.Instance.LoadCommonData();
            TableManager.Instance.LoadData();
        }
    }

    /// <summary>"gallery/NAME" is a page; anything else a template by its name, with or without its folder.</summary>
    /// <returns>Seconds until it looks as it should.</returns>
    /// <exception cref="ArgumentException">There is neither.</exception>
    public float Show(string name)
    {
        const string PageFolder = "gallery/";
        if (name.StartsWith(PageFolder, StringComparison.OrdinalIgnoreCase))
        {
            var wanted = name[PageFolder.Length..];
            var found = Pages.FirstOrDefault(p => p.Name.Equals(wanted, StringComparison.OrdinalIgnoreCase))
                ?? throw new ArgumentException($"The gallery has no page \"{wanted}\"; it has {string.Join(", ", Pages.Select(p => p.Name))}.");
            Show(found);
            return found.Seconds;
        }

        var template = (App.Resources as ContentFolder)?.FindAnywhere<Node>(name[(name.LastIndexOf('/') + 1)..])
            ?? throw new ArgumentException($"The bundles hold no template \"{name}\".");
        Fresh().AddChild(template);
        return 1;
    }

    public void Show(GalleryPage page)
    {
        _index = Pages.ToList().IndexOf(page);
        page.Build(Fresh());
    }

    private Node Fresh()
    {
        _page?.Destroy();
        _page = Node.AddChild("Page");
        _page.Add<UIPanel>();
        return _page;
    }

    protected override void OnUpdate()
    {
        if (App.Input.IsReleased(Key.Right) || App.Input.IsReleased(Key.Left))
        {
            Turn(App.Input.IsReleased(Key.Right) ? 1 : -1);
        }
    }

    public void Turn(int pages)
    {
        if (Pages.Count > 0)
        {
            Show(Pages[(_index + pages + Pages.Count) % Pages.Count]);
        }
    }
}
