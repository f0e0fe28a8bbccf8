using System.Numerics;

namespace Brimoth;

/// <summary>Scrolls something into view.</summary>
public static partial class Util
{
    private const float SpringStrength = 8;

    /// <summary>Strong enough to arrive at once.</summary>
    private const float JumpStrength = 9999999;

    /// <summary>
    /// Brings an entry to the view's origin, as far as the content's ends allow unless they are ignored. Content that
    /// fits the view stays.
    /// </summary>
    public static void MoveScrollView(UIScrollView scrollView, Node target, bool ignoreCalculateConstrain, bool isSpring)
    {
        var place = scrollView.Node.ToLocal(target.WorldPosition);
        var before = scrollView.Node.Position;
        MoveScrollView(
            scrollView, before, new Vector3(
                scrollView.Movement == Movement.Vertical ? before.X : -place.X,
                scrollView.Movement == Movement.Horizontal ? before.Y : -place.Y, -place.Z),
            ignoreCalculateConstrain, isSpring);
    }

    /// <summary>Scrolls the view's own node from a place to another.</summary>
    public static void MoveScrollView(
        UIScrollView scrollView, Vector3 before, Vector3 goal, bool ignoreCalculateConstrain, bool isSpring)
    {
        if (!scrollView.Enabled)
        {
            return;
        }

        if (!ignoreCalculateConstrain && scrollView.ClipRegion is { } clip)
        {
            var content = scrollView.ContentBounds;
            if (scrollView.Movement == Movement.Vertical ? clip.W > content.Height : clip.Z > content.Width)
            {
                return;
            }

            // The region moves against the node: what it shows at the goal must still be content.
            var shift = new Vector2(goal.X - scrollView.Node.Position.X, goal.Y - scrollView.Node.Position.Y);
            var middle = new Vector2(clip.X, clip.Y) + scrollView.ClipOffset - shift;
            var correction = GetConstrainOffset(content, middle, new Vector2(clip.Z, clip.W));
            goal += new Vector3(
                scrollView.Movement == Movement.Vertical ? 0 : MathF.Round(correction.X),
                scrollView.Movement == Movement.Horizontal ? 0 : MathF.Round(correction.Y), 0);
        }

        if (scrollView.Node.Position != before)
        {
            scrollView.MoveBy(new Vector2(before.X - scrollView.Node.Position.X, before.Y - scrollView.Node.Position.Y));
        }

        Spring.Begin(scrollView.Node, goal, isSpring ? SpringStrength : JumpStrength);
    }

    /// <summary>How far the content must move so that the region shows nothing beyond its ends, or all of it when it fits.</summary>
    internal static Vector2 GetConstrainOffset(Rect content, Vector2 middle, Vector2 size) => new(
        GetConstrainOffset(content.X, content.Right, middle.X, size.X),
        GetConstrainOffset(content.Y, content.Bottom, middle.Y, size.Y));

    private static float GetConstrainOffset(float low, float high, float middle, float size)
    {
        var (toLow, toHigh) = (middle - (size / 2) - low, middle + (size / 2) - high);
        return Math.Clamp(0, Math.Min(toLow, toHigh), Math.Max(toLow, toHigh));
    }
}
