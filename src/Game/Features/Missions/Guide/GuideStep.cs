using System.Globalization;

namespace Brimoth;

/// <summary>
/// The path of a button that the guide points at, such as "Prefab_Popup_Skill/List/ScrollView/Grid/3/OK". Its first part names the
/// HUD, the top bar or a popup. A number behind "Grid" is a place in it, from 1; a path that ends with "Grid" means the first.
/// </summary>
public sealed class GuideStep(string path)
{
    public const string GridName = "Grid";

    private const string HudTemplate = "Prefab_GlobalMenu";
    private const string TopBarTemplate = "Prefab_TopUI";
    private const string PopupPrefix = "Prefab_Popup_";

    private readonly string[] _parts = path.Split('/', StringSplitOptions.RemoveEmptyEntries);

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

    public override string ToString() => path;
}
