using System.Numerics;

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

    /// <summary>The place of a cell in a grid that is centred across the page.</summary>
    /// <param name="top">The height of the first row's middle.</param>
    protected static Vector3 CellPosition(int index, int columns, Vector2 cell, float top) =>
        new(((index % columns) - ((columns - 1) / 2f)) * cell.X, top - (index / columns * cell.Y), 0);

    /// <summary>So many rows at even distances, from the first to the last.</summary>
    protected static IEnumerable<(int Index, T Row)> Spread<T>(List<T> rows, int count) =>
        Enumerable.Range(0, count).Select(i => (i, rows[i * (rows.Count - 1) / (count - 1)]));

    /// <summary>Nodes from the text of a template, as a child of <paramref name="parent"/>.</summary>
    protected Node Add(Node parent, string template) =>
        parent.AddChild(Template.Parse($"gallery/{Name}.xml", System.Text.Encoding.UTF8.GetBytes(template)).Build());
}
