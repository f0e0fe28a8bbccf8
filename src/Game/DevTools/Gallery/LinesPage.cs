/*
 * Draws one line through four points, 12 wide, with a gold start colour and a teal end colour.
 */
namespace Brimoth;

public sealed class LinesPage : GalleryPage
{
    public override void Build(Node root)
    {
        var line = root.AddChild("Line").Add<LineRenderer>();
        line.Points = [new(-200, 100, 0), new(0, 300, 0), new(200, 100, 0), new(200, -200, 0)];
        (line.Width, line.StartColor, line.EndColor) = (12, new Color(1, 0.85f, 0.4f), new Color(0.2f, 0.8f, 0.7f));
    }
}
