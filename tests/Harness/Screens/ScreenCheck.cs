using System.Text.RegularExpressions;

namespace Brimoth.Harness;

/// <summary>Finds what a player would see as broken on the topmost screen of a frame that was just drawn.</summary>
public sealed partial class ScreenCheck
{
    private const float MinFontSize = 19.5f;

    /// <summary>Units by which texts may overlap or stick out unseen.</summary>
    private const float Tolerance = 3;

    /// <summary>A picture hides what lies below it from this opacity on.</summary>
    private const float Opaque = 0.5f;

    /// <summary>What is so many times as large as a button lies over it on purpose: a sheet, a lock on the whole page.</summary>
    private const float SheetFactor = 4;

    /// <summary>Where a button is tried, as shares of its width and height.</summary>
    private static readonly float[] Probes = [0.5f, 0.05f, 0.95f];

    private readonly Node _screen;
    private readonly IReadOnlyList<string> _unchecked;
    private readonly List<UIPicture> _pictures;

    private ScreenCheck(Node screen, IReadOnlyList<string> uncheckedNodes)
    {
        (_screen, _unchecked) = (screen, [.. uncheckedNodes, "DamageRoot", "NoticeMsg"]);
        _pictures = screen.AllBelow<UIPicture>(activeOnly: true).FindAll(picture => picture is { IsRunning: true, Alpha: > 0 });
    }

    /// <summary>A line a fault, each naming its node. Afterwards the game is good for nothing but its last picture.</summary>
    public static List<string> Faults(Sample sample, HeadlessGame game)
    {
        var popup = game.App.Root.AllBelow<PopupBase>().FindLast(open => open.GetType() == sample.Popup)?.Node;
        if (sample.Popup is not null && popup is null)
        {
            return [$"{sample.Popup.Name} is not open."];
        }

        var top = game.App.Root.GetBelow<AdBreak>()?.Node ?? MsgBox.Instance.Top ?? popup ?? PopupManager.Instance.GetTopPopup();
        var check = new ScreenCheck(top ?? game.App.Root, sample.Unchecked);
        List<string> faults = [.. check.ContentFaults().Concat(check.TextFaults()).Concat(check.ButtonFaults()).Distinct()];
        return [.. faults, .. check.UnhandledPresses(game)];
    }

    /// <summary>Popups without a sample. One without a template fails in its sample.</summary>
    public static IEnumerable<Type> WithoutSample(IEnumerable<Type> types) =>
        types.Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(PopupBase))).Except(Sample.All.Select(s => s.Popup).OfType<Type>());

    private IEnumerable<string> ContentFaults()
    {
        foreach (var picture in _pictures.Where(p => p.IsMissing || (p is UISprite { Image.Length: > 0 } && p.Picture is null)))
        {
            yield return $"{picture.Node}: the picture \"{(picture as UISprite)?.Image}\" is missing.";
        }

        foreach (var text in _screen.AllBelow<LanguageApply>(activeOnly: true).Where(text => IsMissing(text._languageID)))
        {
            yield return $"{text.Node}: the text {text._languageID} is missing in {Option.GetLanguage()}: "
                + $"\"{TableManager.String(text._languageID)}\".";
        }
    }

    private static bool IsMissing(int textId) => textId != 0 && TableManager.String(textId) is var text && (text.Length == 0
        || (Option.GetLanguage() == SupportLanguage.Language.Korean && TableManager.GetKorean(textId).Length == 0
            && Placeholder().Replace(text, "").Any(char.IsLetter)));

    private IEnumerable<string> TextFaults()
    {
        var labels = _screen.AllBelow<UILabel>(activeOnly: true)
            .Where(label => label is { DrawNumber: not null, Text.Length: > 0 } && IsChecked(label.Node))
            .Select(label => (Label: label, Lines: label.LineAreas().Select(line => label.Node.Clipped(label.Node.ToFrame(line))).ToList()))
            .ToList();
        foreach (var (index, (label, lines)) in labels.Index())
        {
            if (Fault(label) is { } fault)
            {
                yield return $"{label.Node}: \"{label.Text}\" {fault}.";
            }

            foreach (var (other, _) in labels.Skip(index + 1).Where(other => Overlap(label, lines, other.Label, other.Lines)))
            {
                yield return $"{label.Node}: \"{label.Text}\" overlaps \"{other.Text}\" of {other.Node}.";
            }
        }
    }

    private static string? Fault(UILabel label) => label switch
    {
        { Markup: true } when Placeholder().IsMatch(label.Text) => "has a raw placeholder",
        _ when label.Layout.Glyphs.ToArray().Any(glyph => glyph.Glyph == 0) => "has a letter that no font has",
        _ when label.Layout.IsCut || label.LineAreas().Any(line => SticksOut(label.Node, label.Node.ToFrame(line))) => "is cut off",
        { Layout.FontSize: < MinFontSize and var size } => $"is shrunk to {size:0.#} units",
        _ => null,
    };

    /// <summary>A list cuts its content off only across the direction in which it moves.</summary>
    private static bool SticksOut(Node node, Rect area)
    {
        if (node.Clipped(area).Intersect(FrameArea.Frame) is not { Width: > 0, Height: > 0 } shown)
        {
            return false;
        }

        var movements = node.WithParents().Select(above => above.Get<UIScrollView>()?.Movement).ToList();
        return IsCut(area.Width - shown.Width, Movement.Horizontal) || IsCut(area.Height - shown.Height, Movement.Vertical);

        bool IsCut(float hidden, Movement along) => hidden > Tolerance && !movements.Contains(along) && !movements.Contains(Movement.Free);
    }

    /// <summary>Equal texts are a text and its shadow.</summary>
    private bool Overlap(UILabel one, List<Rect> lines, UILabel other, List<Rect> otherLines) => one.Text != other.Text
        && lines.SelectMany(line => otherLines.Select(otherLine => line.Intersect(otherLine)))
            .Any(shared => shared is { Width: > Tolerance, Height: > Tolerance } && !HasPictureBetween(one, other, shared));

    private bool HasPictureBetween(UILabel one, UILabel other, Rect area) => _pictures.Exists(picture => picture.Alpha >= Opaque
        && (picture.DrawNumber - one.DrawNumber) * (picture.DrawNumber - other.DrawNumber) < 0
        && picture.Node.ToFrame(picture.LocalRect).Contains(area.At(0.5f, 0.5f)));

    private IEnumerable<string> ButtonFaults()
    {
        foreach (var node in _screen.AllBelow<UIButton>(activeOnly: true).Where(button => button.IsEnabled).Select(button => button.Node))
        {
            if (!IsChecked(node) || AreaOf(node) is not { } whole || !IsDrawn(node)
                || node.Clipped(whole) is not { Width: > Tolerance, Height: > Tolerance } area)
            {
                continue;
            }

            if (!FrameArea.Frame.Contains(area.At(0.5f, 0.5f)))
            {
                yield return $"{node}: the button lies outside the frame.";
            }
            else if (CoverOf(node, area) is { } cover)
            {
                yield return $"{node}: the button lies under {cover}.";
            }
        }
    }

    /// <summary>
    /// Only the screen's method knows which names it handles. So it gets them all, one after another in the same frame; what that sets
    /// off, errors included, no longer matters.
    /// </summary>
    private List<string> UnhandledPresses(HeadlessGame game)
    {
        var log = game.Log.Errors;
        var known = log.Count;
        foreach (var button in _screen.AllBelow<UIButton>(activeOnly: true).FindAll(b => b is { IsRunning: true, IsEnabled: true, Click: null } && CanPress(b.Node)))
        {
            try
            {
                button.ClickFirst();
            }
            catch (Exception exception) when (exception is not OutOfMemoryException)
            {
                // It was handled.
            }
        }

        return log.Skip(known).Where(line => line.EndsWith(UIButton.Unhandled, StringComparison.Ordinal)).ToList();
    }

    private static bool CanPress(Node node) => AreaOf(node) is { } whole && IsDrawn(node)
        && node.Clipped(whole) is { Width: > Tolerance, Height: > Tolerance } area
        && Probes.Any(x => Probes.Any(y => App.Current.Input.NodeAt(area.At(x, y)) == node));

    private static Node? CoverOf(Node button, Rect area)
    {
        var tops = Probes.SelectMany(x => Probes.Select(y => App.Current.Input.NodeAt(area.At(x, y)))).ToList();
        if (tops.Exists(top => top?.WithParents().Contains(button) == true) || tops[0] is not { } cover)
        {
            return null;
        }

        var isSheet = IsDrawn(cover) && AreaOf(cover) is { } sheet && sheet.Width * sheet.Height >= SheetFactor * area.Width * area.Height;
        return isSheet ? null : cover;
    }

    private static Rect? AreaOf(Node node) => node.Get<Collider>() switch
    {
        { IsRunning: true, Size: { X: > 0 } size, Center: var center } =>
            node.ToFrame(new Rect(center.X - (size.X / 2), center.Y - (size.Y / 2), size.X, size.Y)),
        { IsRunning: true } when node.Get<UIWidget>() is { } widget => node.ToFrame(widget.LocalRect),
        _ => null,
    };

    private static bool IsDrawn(Node node) => node.AllBelow<UIWidget>(activeOnly: true).Exists(widget => widget.DrawNumber is not null);

    /// <summary>What lies in the world goes where it likes; so do the numbers of a fight and the ticker.</summary>
    private bool IsChecked(Node node) => node.Layer != Layers.World && !node.WithParents().Any(above => _unchecked.Contains(above.Name));

    [GeneratedRegex(@"\{[^{}\s]+\}")]
    private static partial Regex Placeholder();
}
