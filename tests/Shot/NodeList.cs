namespace Brimoth.Shot;

/// <summary>
/// The file beside a picture that leads from what is seen to what makes it: a line for each text, picture and button, with its path, the
/// line of its template and the class of the game that owns it. The topmost come first; what fights behind the screen is left out.
/// </summary>
internal static class NodeList
{
    public static void Save(App app, string picture) => File.WriteAllLines(Path.ChangeExtension(picture, ".txt"),
        app.Root.AllBelow<UIWidget>(activeOnly: true)
            .Where(widget => widget.DrawNumber is not null && widget.Node.Layer != Layers.World)
            .OrderByDescending(widget => widget.DrawNumber).Select(Describe).Distinct());

    private static string Describe(UIWidget widget)
    {
        var look = widget switch
        {
            UILabel label => $"\"{label.Text.ReplaceLineEndings(" ")}\"",
            UISprite sprite => sprite.Image,
            _ => widget.GetType().Name,
        };
        var button = widget.Node.Get<UIButton>() is null ? "" : " (button)";
        return $"{look}{button}\t{widget.Node}\t{TemplateOf(widget.Node)}\t{OwnerOf(widget.Node)}";
    }

    /// <summary>For a part of a shared piece also the line that uses the piece, where its text may stand.</summary>
    private static string TemplateOf(Node node) =>
        string.Join(" in ", node.WithParents().Select(NodeOrigins.Of).OfType<string>().DistinctBy(line => line.Split(':')[0]).Take(2));

    private static string OwnerOf(Node node) => node.WithParents().SelectMany(above => above.Components)
        .FirstOrDefault(component => component is not LanguageApply && component.GetType().Assembly == typeof(Global).Assembly)
        ?.GetType().Name ?? "";
}
