/*
 * Parses each .node entry, builds it unless it is a style, and looks through the finished tree for
 * references that lead nowhere. The object passes itself to the build as its log, so what the
 * reader complains of arrives in the ILog methods and becomes a problem at the file and line named
 * in the message. Once a tree stands, it is compared with the nodes that the code asks for, and
 * then its texts, figures, buttons and clips are checked. The trees stay in Built, which is filled
 * only after Run.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Builds every template with the engine's own reader; whatever it would log at run time is an error here.</summary>
internal sealed partial class ScreenChecks(
    IEnumerable<Entry> entries, RequiredNames required, TextBook texts, Assets assets, Problems problems) : ILog
{
    private const string PopupPrefix = "Prefab_Popup_";

    /// <summary>The template that is checked, when it waits for the values of those that use it.</summary>
    private string? _piece;

    /// <summary>Each template as it was built, by its name.</summary>
    public Dictionary<string, Node> Built { get; } = [];

    public void Run()
    {
        foreach (var entry in entries.Where(e => e.Path.EndsWith(".node", StringComparison.Ordinal)))
        {
            // The template is given the name of its XML source instead of the packed entry, so
            // that problems point to the file that people edit.
            var template = Template.Parse($"content/screens/{Path.ChangeExtension(entry.Path, ".xml")}", entry.Bytes);
            if (!template.IsStyle)
            {
                // Must be set before the build, because the log reads it while the build runs;
                // null for a template that is no piece, so that nothing of an earlier piece is
                // excused.
                _piece = template.IsPiece ? template.Name : null;
                var root = Built[template.Name] = template.Build(assets, this);
                Check(template, root);
                foreach (var fault in Faults(root))
                {
                    problems.Add(template.File, fault);
                }
            }
        }
    }

    private void Check(Template template, Node root)
    {
        foreach (var wanted in required.NodesOf(template.Name))
        {
            // The pattern also fails when the root has no ClipPlayer at all, so a missing player
            // and an empty default give the same message.
            if (wanted == "clip" && root.Get<ClipPlayer>() is not { Default.Length: > 0 })
            {
                problems.Add(template.File,
                    "the code waits for the default clip of this template; give its root Clips with a default.");
            }
            else if (wanted != "clip" && (wanted.Contains('/') ? root.Path(wanted) : root.Below(wanted)) is null)
            {
                problems.Add(template.File, $"the code looks for the node \"{wanted}\", which this template lacks.");
            }
        }
    }

    /// <summary>What the game would miss only when it shows a text or a figure, or plays a clip.</summary>
    private IEnumerable<string> Faults(Node root) =>
    [
        .. root.AllBelow<LanguageApply>().Where(text => text._languageID != 0 && !texts.Has(text._languageID))
            .Select(text => $"{text.Node}: there is no text {text._languageID}."),
        .. root.AllBelow<Rig>().Where(rig => rig.File is not null).SelectMany(Faults),
        .. root.AllBelow<UIButton>().SelectMany(Faults),
        .. root.AllBelow<ClipPlayer>().SelectMany(Faults),
    ];

    /// <summary>
    /// Needs a rig whose File is set; the caller filters out the others. An empty skin or animation
    /// name means that none was chosen and is no fault.
    /// </summary>
    private static IEnumerable<string> Faults(Rig rig)
    {
        if (rig.Skin.Length > 0 && !rig.File!.Skins.ContainsKey(rig.Skin))
        {
            yield return $"{rig.Node}: the figure has no skin \"{rig.Skin}\", only {string.Join(", ", rig.File.Skins.Keys)}.";
        }

        if (rig.PlayOnEnable.Length > 0 && !rig.File!.Animations.ContainsKey(rig.PlayOnEnable))
        {
            yield return $"{rig.Node}: the figure has no animation \"{rig.PlayOnEnable}\", "
                + $"only {string.Join(", ", rig.File.Animations.Keys)}.";
        }
    }

    private static IEnumerable<string> Faults(UIButton button)
    {
        // Images are looked up in the atlas of the sprite on the button's own node. Without a
        // sprite or an atlas there is nothing to compare with, and the names pass.
        foreach (var image in new[] { button.HoverImage, button.PressedImage, button.DisabledImage }
            .Where(i => i.Length > 0 && button.Node.Get<UISprite>()?.Atlas is { } atlas && atlas.Find(i) is null))
        {
            yield return $"{button.Node}: there is no image \"{image}\" for the button.";
        }
    }

    private static IEnumerable<string> Faults(ClipPlayer player)
    {
        // Each track must first find its node, by a path from the player's node, and then
        // something on that node that it can change; the second test needs the node of the first.
        foreach (var (name, track) in player.Names.SelectMany(name => player[name]!.Clip.Tracks.Select(track => (name, track))))
        {
            if (player.Node.Path(track.Path) is not { } node)
            {
                yield return $"{player.Node}: the clip \"{name}\" moves \"{track.Path}\", which isn't there.";
            }
            else if (ClipTarget.Create(track, node) is null)
            {
                yield return $"{player.Node}: the clip \"{name}\" can't change \"{track.What}\" of \"{node}\".";
            }
        }

        // A clip's call is accepted if any one of the classes on the player's node knows the
        // method.
        var classes = ClassesOn(player.Node).Select(ComponentClass.Of).ToList();
        foreach (var (name, call) in player.Names.SelectMany(name => player[name]!.Clip.Calls.Select(call => (name, call))))
        {
            if (!classes.Exists(one => one.Knows(call.Method)))
            {
                yield return $"{player.Node}: the clip \"{name}\" calls {call.Method}(), which no component there has.";
            }
        }
    }

    /// <summary>Those of the template, and on the root of a popup the popup's own class, which it gets when it opens.</summary>
    private static IEnumerable<Type> ClassesOn(Node node)
    {
        // The popup's class isn't among the built components, so it is found by name: the root
        // "Prefab_Popup_Shop" leads to the class "PopupShop". If no such class is registered, only
        // the components count.
        var types = node.Components.Select(component => component.GetType());
        return node.Parent is null && node.Name.StartsWith(PopupPrefix, StringComparison.Ordinal)
            && ClassRegistry.Find<PopupBase>($"Popup{node.Name[PopupPrefix.Length..]}") is { } popup
            ? types.Append(popup)
            : types;
    }

    void ILog.Info(string message) { }

    /// <summary>
    /// Warnings count as errors, so one rule decides which messages are reported.
    /// </summary>
    void ILog.Warn(string message) => ((ILog)this).Error(message);

    void ILog.Error(string message, Exception? exception)
    {
        // Two kinds of message are dropped: a piece's own complaint that it needs a value, as its
        // users supply that, and any text that doesn't have the form "file(line): message".
        if (!(_piece is not null && message.Contains($": {_piece} needs a value for ", StringComparison.Ordinal))
            && Place().Match(message) is { Success: true } place)
        {
            var file = place.Groups[1].Value;
            if (file.IndexOf(".zip/", StringComparison.Ordinal) is > 0 and var zip)
            {
                // Messages about a bundle are led back to the source: "ui.zip/ui/Top.node" is cut
                // after ".zip/", five characters, and becomes "content/screens/ui/Top.xml".
                file = $"content/screens/{Path.ChangeExtension(file[(zip + 5)..], ".xml")}";
            }

            problems.Add(file, int.Parse(place.Groups[2].Value, CultureInfo.InvariantCulture), place.Groups[3].Value);
        }
    }

    /// <summary>
    /// The first group is lazy, so the first "(number): " ends the file name; Singleline lets the
    /// message itself run over several lines.
    /// </summary>
    [GeneratedRegex(@"^(.+?)\((\d+)\): (.*)$", RegexOptions.Singleline)]
    private static partial Regex Place();
}
