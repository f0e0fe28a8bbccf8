namespace Brimoth;

/// <summary>
/// One page of the gallery: a widget, an effect or a screen with sample data. Every class is found by itself. The
/// same pages are drawn by ./shot, paged through by ./run --dev gallery, and run headless as tests.
/// </summary>
public abstract class GalleryPage
{
    /// <summary>The class's name without "Page".</summary>
    public virtual string Name => GetType().Name.Replace("Page", "", StringComparison.Ordinal);

    /// <summary>Seconds until the page looks as it should, for the picture.</summary>
    public virtual float Seconds => 0.5f;

    /// <summary>Fills the page. Its origin is the middle of the frame, 720 × 1280 design units.</summary>
    public abstract void Build(Node root);

    /// <summary>A template from the bundles, by folder and name, as a child of <paramref name="parent"/>.</summary>
    protected static Node Add(Node parent, string folder, string name, float x = 0, float y = 0)
    {
        var template = App.Current.Resources?.Find<Node>(folder, name)
            ?? throw new InvalidOperationException($"There is no template {folder}{name}.");
        var node = parent.AddChild(template);
        node.Position = new(x, y, 0);
        return node;
    }
}
