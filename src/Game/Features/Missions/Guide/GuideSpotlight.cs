using System.Numerics;

namespace Brimoth;

/// <summary>Frames a button, shades the rest of the screen, and puts the hand where it covers no caption.</summary>
public sealed class GuideSpotlight : Component
{
    /// <summary>Around what is drawn.</summary>
    private const float Padding = 8;

    /// <summary>The picture of a tab and its red dot stand on its edge, under the frame's line.</summary>
    private static readonly Vector2 TabPadding = new(4, 8);

    /// <summary>Names in the menu bar are as wide as their buttons, and the frame would cover the one beside it.</summary>
    private static readonly Vector2 MenuPadding = new(0, 4);

    /// <summary>The frame's line lies on the edge of the shade, so its picture reaches this far beyond.</summary>
    private const int FrameOverhang = 16;

    /// <summary>How far the fingertip reaches into the frame.</summary>
    private const float HandInset = 14;

    /// <summary>A count and the red dot stand on a button's edge.</summary>
    private static readonly string[] Marks = ["Cost", "New"];

    private static readonly Vector2 ScreenLimit = new((Define.SCREEN_WIDTH / 2) - 4, Define.SCREEN_HEIGHT / 2);

    /// <summary>Beyond these the hand would leave the screen, and comes from the other side.</summary>
    private static readonly Vector2 HandLimit = new(140, -400);

    private (Vector2 Min, Vector2 Max) _bounds;

    public void Surround(Node target)
    {
        var bounds = GetBounds(target);
        if (bounds == _bounds)
        {
            return;
        }

        _bounds = bounds;
        var (center, half) = ((bounds.Min + bounds.Max) / 2, Vector2.Round((bounds.Max - bounds.Min) / 2));
        Node.Position = new Vector3(center, 0);
        Node.Require<Collider>().Size = new Vector3((half + new Vector2(FrameOverhang)) * 2, 0);

        var circle = Node.Require("Prefab_TutorialCircle");
        ResizeFrame(circle.Require<UISprite>("Frame"), half);
        ResizeFrame(circle.Require<UISprite>("Frame/Glow"), half);
        PlaceShade(circle.Require("Shade"), half);
        circle.SetActive("Shade", !IsResult(target));

        var side = new Vector2(center.X > HandLimit.X ? -1 : 1, center.Y < HandLimit.Y ? -1 : 1);
        var aim = circle.Require("Aim");
        aim.Position = new Vector3(side * new Vector2(half.X / 2, HandInset - half.Y), 0);
        aim.Scale = new Vector3(side, 1);
    }

    /// <summary>A window that has opened to be read and closed stays bright. It has its own shade behind it.</summary>
    private static bool IsResult(Node target) =>
        target.Name == "Close" && target.GetAbove<PopupBase>() is { } popup && PopupManager.GetBackdrop(popup.Node) is not null;

    private static void ResizeFrame(UISprite frame, Vector2 half) =>
        (frame.Width, frame.Height) = (2 * ((int)half.X + FrameOverhang), 2 * ((int)half.Y + FrameOverhang));

    private static void PlaceShade(Node shade, Vector2 half)
    {
        shade.Require("Top").Position = new Vector3(0, half.Y, 0);
        shade.Require("Bottom").Position = new Vector3(0, -half.Y, 0);
        shade.Require("Left").Position = new Vector3(-half.X, 0, 0);
        shade.Require("Right").Position = new Vector3(half.X, 0, 0);
        shade.Require<UISprite>("Left").Height = shade.Require<UISprite>("Right").Height = 2 * (int)half.Y;
    }

    /// <summary>
    /// The area in which the button takes presses, its name, and what stands on its edge, in the popup's space and inside the screen.
    /// </summary>
    private (Vector2 Min, Vector2 Max) GetBounds(Node target)
    {
        var area = target.Require<Collider>().LocalRect;
        var (min, max) = (new Vector2(area.X, area.Y), new Vector2(area.Right, area.Bottom));
        if (target.Child("Label") is { ActiveSelf: true } name && name.Get<UILabel>() is { Align: TextAlign.Center } label)
        {
            var half = Vector2.Min(label.TextSize, new Vector2(label.Width, label.Height)) / 2;
            var center = name.Position.AsVector2();
            Include(center - half, center + half);
        }

        foreach (var mark in Marks)
        {
            if (target.Child(mark) is { ActiveSelf: true } node && node.Get<UIWidget>() is { LocalRect: var picture })
            {
                var place = node.Position.AsVector2();
                Include(place + new Vector2(picture.X, picture.Y), place + new Vector2(picture.Right, picture.Bottom));
            }
        }

        var (one, other) = (ToPopup(min.X, min.Y), ToPopup(max.X, max.Y));
        var padding = target.Get<UISprite>() is not null ? new Vector2(Padding) : target.Child("Label") is null ? TabPadding : MenuPadding;
        return (Limit(Vector2.Min(one, other) - padding), Limit(Vector2.Max(one, other) + padding));

        void Include(Vector2 low, Vector2 high) => (min, max) = (Vector2.Min(min, low), Vector2.Max(max, high));

        Vector2 ToPopup(float x, float y) => Node.Parent!.ToLocal(target.ToWorld(new Vector3(x, y, 0))).AsVector2();

        static Vector2 Limit(Vector2 corner) => Vector2.Clamp(corner, -ScreenLimit, ScreenLimit);
    }
}
