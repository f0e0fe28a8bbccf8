/*
 * Copies the attributes of an element into the widgets, panels, buttons and renderers on its node.
 * Fill is called once for each component, for a new node as well as for a "Set" on an existing
 * one, and picks the filler by class. Many values fall back to the component's current ones, so a
 * "Set" can change a few and leave the rest; IsSet guards steps that would otherwise apply
 * defaults. A button reads the image its sprite was given, so the sprite must be filled first.
 * Connect comes last, when the child nodes exist.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Fills components from the attributes of their element.</summary>
internal sealed partial class TemplateReader
{
    private void Fill(Component component, TemplateElement e, Context context)
    {
        switch (component)
        {
            case UIWidget widget:
                FillWidget(widget, e, context);
                break;
            case UIPanel panel:
                FillPanel(panel, e, context);
                break;
            case UIButton button:
                FillButton(button, e);
                break;
            case UISlider slider:
                slider.Value = e.Number("value", slider.Value);
                break;
            case UIGrid grid:
                FillGrid(grid, e);
                break;
            case UIInput input:
                input.Hint = e.Text("hint") ?? input.Hint;
                input.CharacterLimit = (int)e.Number("limit", input.CharacterLimit);
                input.ReturnSubmits = e.Flag("submits", input.ReturnSubmits);
                break;
            case FreeRenderer renderer:
                FillRenderer(renderer, e);
                break;
        }
    }

    private void FillWidget(UIWidget widget, TemplateElement e, Context context)
    {
        // Depth counts from the widget around: depth="2" below a widget of depth 5 gives 7, so the
        // node must already hang under its parent. A "Set" without depth skips this, or it would
        // fall back to the depth of that widget.
        if (!e.IsSet || e.Text("depth") is { Length: > 0 })
        {
            widget.Depth = (int)e.Number("depth") + (WidgetAround(widget.Node)?.Depth ?? 0);
        }

        widget.Color = e.Color("color") ?? widget.Color;
        widget.Alpha = e.Number("alpha", widget.Alpha);
        // Before the size, because MakeNatural below needs the picture that this sets.
        if (widget is UIPicture picture)
        {
            FillPicture(picture, e, context);
        }

        var size = Size(e, context.Area);
        if (size is { } s)
        {
            (widget.Width, widget.Height) = ((int)MathF.Round(s.X), (int)MathF.Round(s.Y));
        }

        if (widget is UILabel label)
        {
            FillLabel(label, e, size is not null);
        }
        else if (size is null && e.Name is not ("Set" or "Slider" or "Input") && widget is UIPicture { NaturalSize.X: > 0 } natural)
        {
            // Without a size, a new picture takes that of its image. Slider and Input are left out
            // and keep the size the widget has.
            natural.MakeNatural();
        }

        // After FillLabel, which may derive a pivot from the alignment, so a written pivot wins.
        widget.Pivot = e.Choice("pivot", widget.Pivot);
    }

    /// <summary>The nearest widget above in the same panel.</summary>
    private static UIWidget? WidgetAround(Node node)
    {
        // A node with a panel of its own gets null at once. On each node above, the widget is
        // tested before the panel, so a widget on the panel's own node still counts.
        for (var above = node.Parent; above is not null && node.Get<UIPanel>() is null; above = above.Parent)
        {
            if (above.Get<UIWidget>() is { } widget)
            {
                return widget;
            }

            if (above.Get<UIPanel>() is not null)
            {
                break;
            }
        }

        return null;
    }

    private void FillPicture(UIPicture picture, TemplateElement e, Context context)
    {
        // BuildNode has already put a placeholder here for an element it doesn't know; filling it
        // would replace the sign that something is missing.
        if (picture.IsMissing && !e.IsSet)
        {
            return;
        }

        // A new sprite is filled even without an image, which gives it the inherited atlas; a
        // "Set" needs the attribute, or it would clear the image.
        if (picture is UISprite sprite && (e.Text("image") is not null || !e.IsSet))
        {
            FillImage(sprite, e, context.Atlas);
        }
        else if (picture is UITexture texture && e.Text("texture") is { Length: > 0 })
        {
            texture.Texture = e.Load<Texture>("texture");
            if (texture.Texture is null)
            {
                texture.ShowMissing();
            }
        }

        // After FillImage, so a written type wins over the Sliced that borders bring. Text other
        // than the three short names must be a SpriteType; if it isn't, the result is Simple with
        // a warning.
        picture.Type = e.Text("type")?.ToLowerInvariant() switch
        {
            null or "" => picture.Type,
            "fillx" => SpriteType.FilledHorizontal,
            "filly" => SpriteType.FilledVertical,
            "radial" => SpriteType.FilledRadial,
            _ => e.Choice("type", SpriteType.Simple),
        };
        picture.Fill = e.Number("fill", picture.Fill);
        // "xy" flips both ways, and empty text turns both off.
        if (e.Text("flip") is { } flip)
        {
            picture.FlipX = flip.Contains('x', StringComparison.Ordinal);
            picture.FlipY = flip.Contains('y', StringComparison.Ordinal);
        }

        picture.TopColor = e.Color("top") ?? picture.TopColor;
        picture.BottomColor = e.Color("bottom") ?? picture.BottomColor;
    }

    /// <summary>"image", or "folder/atlas:image". A picture with borders is sliced.</summary>
    private void FillImage(UISprite sprite, TemplateElement e, string inheritedAtlas)
    {
        // "ui/icons:star" gives atlas "ui/icons" and image "star". Without a colon IndexOf is -1,
        // so the slice from 0 keeps the whole text and the inherited atlas is used.
        var image = e.Text("image") ?? "";
        var colon = image.IndexOf(':', StringComparison.Ordinal);
        var atlas = colon > 0 ? image[..colon] : inheritedAtlas;
        image = image[(colon + 1)..];
        sprite.Atlas = atlas.Length > 0 ? Load<Atlas>(e, atlas) : null;
        sprite.Image = image;
        if (image.Length > 0 && sprite.Atlas?.Find(image) is null)
        {
            // When an atlas was named but not found, Load has already warned, so this message is
            // left out.
            if (sprite.Atlas is not null || atlas.Length == 0)
            {
                e.Warn($"there is no image \"{image}\" in \"{atlas}\"");
            }

            sprite.ShowMissing();
        }

        if (sprite.Atlas?.Find(image)?.Border is { } border && border != Vector4.Zero)
        {
            sprite.Type = SpriteType.Sliced;
        }
    }

    private void FillLabel(UILabel label, TemplateElement e, bool isSized)
    {
        if (!e.IsSet || e.Text("font") is not null)
        {
            FillFont(label, e);
        }

        label.Align = e.Choice("align", label.Align);
        label.Markup = e.Flag("markup", label.Markup);
        label.Outline = e.Color("outline") ?? label.Outline;
        label.OutlineWidth = e.Number("outlineWidth", label.OutlineWidth);
        label.LineSpacing = (int)e.Number("spacing", label.LineSpacing);
        label.TopColor = e.Color("top") ?? label.TopColor;
        label.BottomColor = e.Color("bottom") ?? label.BottomColor;
        if (!e.IsSet && !isSized)
        {
            // It takes the size of its text, and grows away from its alignment.
            label.Fit = TextFit.Resize;
            label.Pivot = label.Align switch { TextAlign.Left => Pivot.Left, TextAlign.Right => Pivot.Right, _ => label.Pivot };
        }

        // Read after the step above, so a written fit replaces Resize.
        label.Fit = e.Choice("fit", label.Fit);
        FillText(label, e);
    }

    /// <summary>A size, a font's folder/name, or both.</summary>
    private void FillFont(UILabel label, TemplateElement e)
    {
        // "24 ui/main" gives size 24 and font "ui/main"; "24" alone sets the size and leaves the
        // font to the style, unless the label already has one.
        var words = (e.Text("font") ?? "").Split(' ', 2, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length > 0 && int.TryParse(words[0], out var size))
        {
            label.FontSize = size;
            words = words[1..];
        }

        if (words.Length > 0)
        {
            label.Font = Load<Font>(e, words[0]);
        }
        else if (Style.Font.Length > 0)
        {
            label.Font ??= Load<Font>(e, Style.Font);
        }
    }

    private void FillText(UILabel label, TemplateElement e)
    {
        if (e.Text("textId") is ['@', .. var written])
        {
            // Only in a template that wasn't packed: Pack puts a number here.
            label.Text = written;
        }
        else if (e.Text("textId") is { Length: > 0 } id)
        {
            // The class is looked up by name and may be absent; then only the lookup below can set
            // the text. A component already on the node is reused, as a "Set" can come to the same
            // label again.
            if (ClassRegistry.Find<Component>("LanguageApply") is { } apply)
            {
                TemplateMembers.Set(label.Node.Get(apply) ?? label.Node.Add(apply), "_languageID", id, e, this, _references);
            }

            if (App.IsRunning && App.Current.Texts is { } texts && int.TryParse(id, out var number))
            {
                label.Text = texts(number);
            }
        }

        // Comes last, so a written text replaces the one from textId. A backslash followed by n
        // becomes a line break.
        if (e.Text("text") is { } text)
        {
            label.Text = text.Replace("\\n", "\n", StringComparison.Ordinal);
        }
    }

    private static void FillPanel(UIPanel panel, TemplateElement e, Context context)
    {
        panel.Depth = (int)e.Number("depth", panel.Depth);
        panel.Alpha = e.Number("alpha", panel.Alpha);
        // A written clip wins over a size, which only a scroll view uses, as a region at 0, 0 with
        // that width and height.
        if (e.Numbers("clip", 4) is { } clip)
        {
            panel.ClipRegion = new Vector4(clip[0], clip[1], clip[2], clip[3]);
        }
        else if (panel is UIScrollView && Size(e, context.Area) is { } size)
        {
            panel.ClipRegion = new Vector4(0, 0, size.X, size.Y);
        }

        if (panel is UIScrollView view)
        {
            view.Movement = e.Choice("movement", view.Movement);
            view.ContentPivot = e.Choice("content", view.ContentPivot);
        }
    }

    private static void FillGrid(UIGrid grid, TemplateElement e)
    {
        if (e.Pair("cell") is { } cell)
        {
            (grid.CellWidth, grid.CellHeight) = (cell.X, cell.Y);
        }

        grid.Direction = e.Choice("direction", grid.Direction);
        grid.PerLine = (int)e.Number("perLine", grid.PerLine);
        grid.Pivot = e.Choice("pivot", grid.Pivot);
    }

    private static void FillButton(UIButton button, TemplateElement e)
    {
        var sprite = button.Node.Get<UISprite>();
        // FillImage has split the atlas off, so the name is taken from the sprite and not from the
        // attribute.
        button.NormalImage = e.Text("image") is not null ? sprite?.Image ?? "" : button.NormalImage;
        // A written state wins. Without an image the old name stays; with image "play" the atlas
        // is asked for "play-hover", and "" is set if it has none, so no state of an earlier image
        // remains.
        button.HoverImage = State("hover", button.HoverImage);
        button.PressedImage = State("pressed", button.PressedImage);
        button.DisabledImage = State("disabled", button.DisabledImage);
        button.Sink = e.Number("sink", button.Sink);
        button.IsHarmless = e.Flag("harmless", button.IsHarmless);

        // Pictures that the atlas names after the normal one need no mention.
        string State(string state, string before) => e.Text(state)
            ?? (e.Text("image") is null ? before
                : sprite?.Atlas?.Find($"{sprite.Image}-{state}") is not null ? $"{sprite.Image}-{state}"
                : "");
    }

    /// <summary>Rigs and effects follow the nearest widget above them unless the file names another or a fixed number.</summary>
    private void FillRenderer(FreeRenderer renderer, TemplateElement e)
    {
        switch (renderer)
        {
            case Rig rig:
                rig.File = e.Load<RigFile>("rig") ?? rig.File;
                rig.Skin = e.Text("skin") ?? rig.Skin;
                rig.PlayOnEnable = e.Text("play") ?? rig.PlayOnEnable;
                rig.Color = e.Color("color") ?? rig.Color;
                break;
            case Particles particles:
                particles.File = e.Load<EffectFile>("effect") ?? particles.File;
                particles.Color = e.Color("color") ?? particles.Color;
                break;
        }

        // The placeholder needs both a named file and none loaded; a rig or effect that names no
        // file doesn't get one.
        if (renderer is Rig { File: null } or Particles { File: null } && (e.Text("rig") ?? e.Text("effect")) is { Length: > 0 })
        {
            renderer.Node.GetOrAdd<UISprite>().ShowMissing();
        }

        renderer.Offset = (int)e.Number("offset", renderer.Offset);
        renderer.SortingOrder = (int)e.Number("order", renderer.SortingOrder);
        renderer.Alpha = e.Number("alpha", renderer.Alpha);
        // A fixed number drops the target. Otherwise a written target goes through Set, where
        // "#path" waits for the finished tree; without one, a target that is already there stays.
        if (e.Text("number") is { Length: > 0 })
        {
            renderer.FixedNumber = (int)e.Number("number");
            renderer.Target = null;
        }
        else if (e.Text("target") is { Length: > 0 } target)
        {
            TemplateMembers.Set(renderer, "Target", target, e, this, _references);
        }
        else
        {
            renderer.Target ??= renderer.Node.Parent?.GetAbove<UIWidget>();
        }
    }

    /// <summary>Finds the child nodes that a widget shows itself in.</summary>
    private static void Connect(Component component)
    {
        // Needs the children, so BuildNode calls it after reading them. A link that is already set
        // is kept, and a missing child leaves it null.
        switch (component)
        {
            case UISlider slider:
                slider.Foreground ??= slider.Node.Child("Foreground")?.Get<UIPicture>();
                break;
            case UIInput input:
                input.Label ??= input.Node.Child("Label")?.Get<UILabel>();
                break;
            case UIGrid grid:
                grid.Reposition();
                break;
        }
    }
}
