using System.Reflection;

namespace Brimoth;

/// <summary>
/// Shows one gallery page, or one template of the bundles, on real tables and texts but without a server. The arrow
/// keys turn the pages.
/// </summary>
public sealed class GalleryScene : SceneBase
{
    /// <summary>The page that opens with the scene.</summary>
    private static int _index;

    private Node? _page;

    public static IReadOnlyList<GalleryPage> Pages { get; } =
    [
        .. Assembly.GetExecutingAssembly().GetTypes()
            .Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(GalleryPage)))
            .Select(t => (GalleryPage)Activator.CreateInstance(t)!)
            .OrderBy(p => p.Name, StringComparer.Ordinal),
    ];

    /// <summary>The names of all templates in the bundles, as <see cref="Show(string)"/> takes them.</summary>
    public static IEnumerable<string> Templates =>
        from bundle in DataContainer.Instance.Registered
        from template in ResManager.GetTypeResourcesAll<Template>(Path.ChangeExtension(bundle._assetbundleName, null) + "/")
        where !template.IsStyle && !template.IsPiece && template.File.EndsWith(".node", StringComparison.Ordinal)
        select template.Name;

    protected override bool HasLetterBox => false;

    /// <summary>Makes the running app the gallery instead of the game.</summary>
    /// <param name="contentFolder">What the content builder wrote.</param>
    /// <param name="page">Opens with this page, or with the first one.</param>
    public static GalleryScene Begin(App app, string contentFolder, string page = "")
    {
        _index = Math.Max(0, Pages.ToList().FindIndex(p => p.Name.Equals(page, StringComparison.OrdinalIgnoreCase)));
        app.Scenes.Register(SceneNames.Gallery, Build<GalleryScene>);
        GameStart.Begin(app, new GameOptions
        {
            ContentFolder = contentFolder,
            ServerAddress = "http://127.0.0.1:9/",
            IsDev = true,
            FirstScene = SceneNames.Gallery,
        });
        GameStart.LoadContentWithoutServer();
        app.Scenes.Load(SceneNames.Gallery);
        app.Step(0);
        return (GalleryScene)SceneDirector.GetCurScene()!;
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

        var asset = name[(name.LastIndexOf('/') + 1)..];
        var template = DataContainer.Instance.Registered
            .Select(b => ResManager.GetObject(Path.ChangeExtension(b._assetbundleName, null) + "/", asset))
            .FirstOrDefault(found => found is not null) ?? throw new ArgumentException($"The bundles hold no template \"{name}\".");
        Fresh().AddChild(template);
        return 1;
    }

    public void Show(GalleryPage page) => page.Build(Fresh());

    /// <summary>Loads the scene anew: no popup of a page stays over the next one.</summary>
    public void Turn(int pages)
    {
        _index = (_index + pages + Pages.Count) % Pages.Count;
        if (SleepMode.IsAsleep)
        {
            SleepMode.Instance.SetSleepMode(false);
        }

        App.Scenes.Load(SceneNames.Gallery);
    }

    protected override void InitScene() => Show(Pages[_index]);

    protected override void OnUpdate()
    {
        if (App.Input.IsReleased(Key.Right) || App.Input.IsReleased(Key.Left))
        {
            Turn(App.Input.IsReleased(Key.Right) ? 1 : -1);
        }
    }

    private Node Fresh()
    {
        _page?.Destroy();
        _page = _root.AddChild("Page");
        _page.Add<UIPanel>();
        return _page;
    }
}
