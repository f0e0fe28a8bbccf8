using System.Globalization;

namespace Brimoth;

/// <summary>
/// The path of a button that the guide points at, such as "Prefab_Popup_Skill/List/ScrollView/Grid/3/OK". Its first part names the
/// HUD, the top bar or a popup. Behind "Grid" a number is a place in it, from 1, and "[New|Equip]" is the last row that shows a node
/// "New", or else one "Equip" ("[!New]": the last that doesn't); a path that ends with "Grid" means the first row. "Mail[New]" is
/// "Mail" only while it shows "New". A text's number may follow the whole path behind "#", and behind another "#" an item and a count
/// ("142:10") with which the step is needless.
/// </summary>
public sealed class GuideStep
{
    public const string GridName = "Grid";

    private const string HudTemplate = "Prefab_GlobalMenu";
    private const string TopBarTemplate = "Prefab_TopUI";
    public const string PopupPrefix = "Prefab_Popup_";
    private const char OptionalSuffix = '?';
    private const char RepeatSuffix = '+';

    private readonly string _path;
    private readonly string[] _parts;
    private readonly int[] _enough;

    public GuideStep(string cell)
    {
        var fields = cell.Split('#');
        _path = fields[0];
        _parts = _path.TrimEnd(OptionalSuffix, RepeatSuffix).Split('/', StringSplitOptions.RemoveEmptyEntries);
        TipTextId = fields is [_, var tip, ..] ? int.Parse(tip, CultureInfo.InvariantCulture) : null;
        _enough = fields is [_, _, var enough] ? [.. enough.Split(':').Select(static number => int.Parse(number, CultureInfo.InvariantCulture))] : [];
    }

    /// <summary>Tells a new player what this step and the following ones are good for.</summary>
    public int? TipTextId { get; }

    /// <summary>The player has what it would bring. Points that his power-ups hold don't count.</summary>
    public bool IsNeedless => _enough is [var itemId, var count]
        && CheckConsume.CheckConsumeResult(itemId, count + UpgradeManager.Instance.GetRefundValue(itemId));

    /// <summary>Ends with "?": it is skipped when its button is absent or grey.</summary>
    public bool IsOptional => _path.EndsWith(OptionalSuffix);

    /// <summary>Ends with "+", or "+?": the pointer stays on it until the goal is reached or the button turns grey.</summary>
    public bool IsRepeated => _path.TrimEnd(OptionalSuffix).EndsWith(RepeatSuffix);

    /// <summary>It closes a window that has served its purpose.</summary>
    public bool IsWayOut => _parts is [.., "Close"];

    /// <summary>The template that the first part means; null for none.</summary>
    public string? RootTemplate => _parts.FirstOrDefault() switch
    {
        null => null,
        var root when root.Contains("GlobalMenu", StringComparison.Ordinal) => HudTemplate,
        var root when root.Contains("TopUI", StringComparison.Ordinal) => TopBarTemplate,
        var root => root.StartsWith(PopupPrefix, StringComparison.Ordinal) ? root : null,
    };

    /// <summary>The parts after the first, each with its place in a grid when it is one.</summary>
    public IEnumerable<(string Name, int? Place)> Parts
    {
        get
        {
            for (var i = 1; i < _parts.Length; i++)
            {
                var isInGrid = _parts[i - 1] == GridName;
                yield return (_parts[i], isInGrid && int.TryParse(_parts[i], CultureInfo.InvariantCulture, out var place) ? place : null);
            }

            if (_parts is [_, .., GridName])
            {
                yield return ("1", 1);
            }
        }
    }

    /// <summary>Null while that popup is not open.</summary>
    public Node? FindRoot() => RootTemplate switch
    {
        null => null,
        HudTemplate => GlobalMenu.Instance?.Node,
        TopBarTemplate => (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?._panelTopUI.Node,
        var popup => PopupManager.Instance.FindPopup(popup[PopupPrefix.Length..]),
    };

    /// <summary>The first shown button at or below the end of the path.</summary>
    public UIButton? FindButton() => Parts.Aggregate(FindRoot(), static (parent, part) => parent is null ? null : FindChild(parent, part))
        ?.AllBelow<UIButton>().Find(static button => button.Node.ActiveInHierarchy);

    public override string ToString() => _path;

    private static Node? FindChild(Node parent, (string Name, int? Place) part) => part switch
    {
        { Place: { } place } => parent.Child(place - 1),
        { Name: ['[', .. var marks, ']'] } => marks.Split('|')
            .Select(mark => parent.Children.LastOrDefault(row => Matches(row, mark))).FirstOrDefault(static row => row is not null),
        _ when part.Name.Split('[', ']') is [var name, var mark, _] => parent.Child(name) is { } child && Matches(child, mark) ? child : null,
        _ => parent.Child(part.Name),
    };

    private static bool Matches(Node row, string mark) => mark is ['!', .. var name] ? !Shows(row, name) : Shows(row, mark);

    private static bool Shows(Node node, string name) =>
        node.ActiveSelf && (node.Name == name || node.Children.Any(child => Shows(child, name)));
}
