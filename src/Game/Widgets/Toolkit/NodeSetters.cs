using System.Numerics;

namespace Brimoth;

/// <summary>Shows values in the nodes of a screen, each found by a path that must exist. An empty path is the node itself.</summary>
public static class NodeSetters
{
    /// <summary>Gauges up to here count exactly; longer numbers get unit words.</summary>
    private const long ExactGaugeLimit = 100_000;

    /// <summary>The colour of an amount that the player doesn't have.</summary>
    public static readonly Color Lacking = Util.GetColor(255, 154, 139);

    /// <summary>The face of a button whose press can't do what it says.</summary>
    public const string GreyButton = "button-disabled";

    // ---- Texts

    /// <summary>Writes into the label of that node or, for a button or a bar, of its child "Label".</summary>
    public static UILabel SetText(this Node node, string path, string text)
    {
        var target = node.Require(path);
        var label = target.Get<UILabel>() ?? target.Require<UILabel>("Label");
        label.Text = text;
        return label;
    }

    /// <summary>Writes the numbered text, formatted with the arguments.</summary>
    public static UILabel SetText(this Node node, string path, int textId, params ReadOnlySpan<object?> arguments) =>
        node.SetText(path, Texts.Format(textId, arguments));

    // ---- What is visible

    /// <summary>Returns the flag, so that it can guard the filling of what was shown.</summary>
    public static bool SetActive(this Node node, string path, bool isActive)
    {
        node.Require(path).SetActive(isActive);
        return isActive;
    }

    /// <summary>Shows the child "On" or the child "Off", and returns the one that is shown.</summary>
    public static Node SetOn(this Node node, string path, bool isOn)
    {
        var pair = node.Require(path);
        pair.SetActive("On", isOn);
        pair.SetActive("Off", !isOn);
        return pair.Require(isOn ? "On" : "Off");
    }

    /// <summary>Shows one child and hides its siblings, and returns it.</summary>
    public static Node ShowOnly(this Node node, string path)
    {
        var shown = node.Require(path);
        foreach (var sibling in shown.Parent!.Children)
        {
            sibling.SetActive(sibling == shown);
        }

        return shown;
    }

    // ---- Pictures

    public static void SetIcon(this Node node, string path, SpriteData? sprite) => ResManager.SetAtlas(node.Require<UISprite>(path), sprite);

    /// <summary>Another image of the sprite's own atlas. A button keeps it through its other looks.</summary>
    public static void SetIcon(this Node node, string path, string image)
    {
        var sprite = node.Require<UISprite>(path);
        sprite.Image = image;
        sprite.Node.Get<UIButton>()?.NormalImage = image;
    }

    /// <summary>The item's round picture where it has one.</summary>
    public static void SetItemIcon(this Node node, string path, int itemId) =>
        ResManager.SetAtlas(node.Require<UISprite>(path), TableManager.Require<DesignItem>().Require(itemId));

    public static void SetTexture(this Node node, string path, TextureData texture) =>
        ResManager.SetTexture2D(node.Require<UITexture>(path), texture);

    /// <summary>Centres content that fits the view; longer content starts at that edge.</summary>
    public static void CenterOrStartAt(this UIScrollView view, Pivot edge)
    {
        view.ContentPivot = view.CanMove ? edge : Pivot.Center;
        view.ResetPosition();
    }

    public static void SetColor(this Node node, string path, Color color) => node.Require<UIWidget>(path).Color = color;

    // ---- Amounts

    /// <summary>An item and its amount, in the nodes "Icon" and "Count" at any depth below that one.</summary>
    public static UILabel SetAmount(this Node node, string path, int itemId, long count)
    {
        var holder = node.Require(path);
        holder.RequireBelow("Icon").SetItemIcon("", itemId);
        return holder.RequireBelow("Count").SetText("", Texts.Amount(itemId, count));
    }

    /// <summary>An amount to pay: red, and false, while the player has less.</summary>
    public static bool SetCost(this Node node, string path, int itemId, long count)
    {
        var isAffordable = CheckConsume.CheckConsumeResult(itemId, count);
        node.SetAmount(path, itemId, count).Color = isAffordable ? Color.White : Lacking;
        return isAffordable;
    }

    /// <summary>The price on a "Common/Button_Cost", which is grey while the player has less. It can be pressed, and explains itself.</summary>
    /// <param name="kind">The button's colour.</param>
    public static void SetButtonCost(this Node node, string path, int itemId, long count, string kind = "main")
    {
        var canPay = node.SetCost(path, itemId, count);
        node.Require<UIButton>(path).SetFace(canPay ? $"button-{kind}" : GreyButton);
    }

    /// <summary>The picture of a button, and the one while it is pressed if it has one.</summary>
    public static void SetFace(this UIButton button, string image)
    {
        var hasPressed = image.StartsWith("button-", StringComparison.Ordinal) && image != GreyButton;
        (button.NormalImage, button.PressedImage) = (image, hasPressed ? $"{image}-pressed" : image);
        button.Node.Require<UISprite>().Image = button.State == ButtonState.Pressed ? button.PressedImage : image;
    }

    /// <summary>The same as "owned / needed".</summary>
    public static void SetOwnedCost(this Node node, string path, int itemId, long count)
    {
        node.SetCost(path, itemId, count);
        var owned = Global.Instance._inventory.GetCount(itemId);
        node.Require(path).RequireBelow("Count").SetText("", $"{Texts.Amount(itemId, owned)} / {Texts.Amount(itemId, count)}");
    }

    /// <summary>Fills a bar, and writes "value / maximum" into its "Label" if it has one. Without a maximum it is full.</summary>
    public static void SetGauge(this Node node, string path, long value, long maximum)
    {
        var bar = node.Require<UISlider>(path);
        bar.Value = maximum > 0 ? (float)Math.Clamp((double)value / maximum, 0, 1) : 1;
        bar.Node.Child("Label")?.SetText("", maximum < ExactGaugeLimit
            ? $"{value:N0} / {maximum:N0}"
            : $"{Texts.Count(value)} / {Texts.Count(maximum)}");
    }

    // ---- Buttons and lists

    /// <summary>
    /// Gives every button at or below that node this handler in place of its popup's <see cref="PopupBase.Message"/>. A copy
    /// of the node keeps a lambda with what it has captured, so bind each row after it is copied.
    /// </summary>
    public static void OnClick(this Node node, string path, Action<UIButton> handler)
    {
        var target = node.Require(path);
        var buttons = target.AllBelow<UIButton>();
        if (buttons.Count == 0)
        {
            throw new KeyNotFoundException($"{target} has no button.");
        }

        buttons.ForEach(button => button.Click = handler);
        SoundManager.Instance.UpdateButtonSound(target);
    }

    /// <inheritdoc cref="OnClick(Node, string, Action{UIButton})"/>
    public static void OnClick(this Node node, string path, Action handler) => node.OnClick(path, _ => handler());

    /// <summary>Replaces the children of a grid by one copy of the template an item, and lays them out.</summary>
    /// <param name="template">Stored, or a hidden node outside the grid.</param>
    public static void FillGrid<T>(this Node node, string path, Node template, IEnumerable<T> items, Action<Node, T> fill) =>
        node.FillGrid(path, items, (grid, item) => fill(grid.AddChild(template), item));

    /// <summary>The same for children that make themselves, such as cards: <paramref name="add"/> gets the grid's node.</summary>
    public static void FillGrid<T>(this Node node, string path, IEnumerable<T> items, Action<Node, T> add)
    {
        var grid = node.Require<UIGrid>(path);
        grid.Node.RemoveChildren();
        foreach (var item in items)
        {
            add(grid.Node, item);
        }

        grid.Reposition();
    }

    /// <summary>Places the visible children side by side around the middle, each as wide as it is. Returns the width of all.</summary>
    public static float LineUp(this Node node, float gap)
    {
        var children = node.Children.Where(static child => child.ActiveSelf).Select(static child => (Node: child, Area: child.Bounds())).ToList();
        var width = children.Sum(static child => child.Area.Width) + (gap * Math.Max(0, children.Count - 1));
        var left = -width / 2;
        foreach (var (child, area) in children)
        {
            child.Position = child.Position with { X = left - area.X };
            left += area.Width + gap;
        }

        return width;
    }

    /// <summary>A scroll view and the ground below it get as high as their content, if that is lower, and the window around them follows.</summary>
    public static void ShrinkScrollView(this Node window, string path, string ground, float height, string frame = "BGRoot")
    {
        var (well, view) = (window.Require<UISprite>(ground), window.Require<UIScrollView>(path));
        var removed = MathF.Floor(Math.Max(0, well.Height - height));
        well.Height -= (int)removed;
        well.Node.Position += new Vector3(0, removed / 2, 0);
        view.Node.Position += new Vector3(0, removed / 2, 0);
        view.ClipRegion = view.ClipRegion!.Value with { W = view.ClipRegion.Value.W - removed };
        window.ShrinkBelow(well.Node.Position.Y < view.Node.Position.Y ? well.Node : view.Node, removed, frame);
        view.CenterOrStartAt(Pivot.Top);
    }

    /// <summary>
    /// Makes a window lower below that child, from which and from whose like so much was taken: what lies above and below draws together
    /// around the middle.
    /// </summary>
    public static void ShrinkBelow(this Node window, Node last, float removed, string frame = "BGRoot")
    {
        var edge = last.Position.Y;
        var sprite = window.Require<UISprite>(frame);
        sprite.Height -= (int)removed;
        foreach (var child in window.Children.Where(child => child != sprite.Node).Concat(sprite.Node.Children))
        {
            child.Position -= new Vector3(0, child.Position.Y >= edge ? removed / 2 : -removed / 2, 0);
        }
    }
}
