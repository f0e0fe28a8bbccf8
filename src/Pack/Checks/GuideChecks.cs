using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>
/// The guide's paths must lead through the templates to a button. Where code adds the nodes, a path goes on in the template
/// of that name or in the list's "Row"; below any other node that code fills it can't be followed, and is left to the tests.
/// </summary>
internal sealed class GuideChecks(Tables tables, IReadOnlyDictionary<string, Node> templates)
{
    private static readonly string[] GuideTables = ["GuideMission", "GuideContents"];

    public void Run()
    {
        foreach (var table in GuideTables.Intersect(tables.Names))
        {
            foreach (var row in tables.Get(table))
            {
                foreach (var (column, path) in row.Where(cell => cell.Key.StartsWith("step", StringComparison.Ordinal)))
                {
                    if (FindFault(new GuideStep(path), templates) is { } fault)
                    {
                        tables.Report(table, row, column, fault);
                    }
                }
            }
        }
    }

    /// <summary>Null for a sound path.</summary>
    public static string? FindFault(GuideStep step, IReadOnlyDictionary<string, Node> templates)
    {
        if (step.RootTemplate is not { } root || !templates.TryGetValue(root, out var node))
        {
            return $"\"{step}\" begins neither in the HUD, nor in the top bar, nor in a popup.";
        }

        foreach (var (name, place) in step.Parts)
        {
            var child = (place is { } number ? node.Child(number - 1) : node.Child(name.Split('[')[0]))
                ?? templates.GetValueOrDefault(name) ?? RowOf(node);
            if (child is null)
            {
                return IsFilledByCode(node, name) ? null : $"\"{step}\": {node.Name} has no node \"{name}\".";
            }

            node = child;
        }

        return node.GetBelow<UIButton>() is null ? $"\"{step}\" ends at no button." : null;
    }

    /// <summary>It is empty, or the card with that number comes to lie on its picture.</summary>
    private static bool IsFilledByCode(Node node, string name) => node.Get<UIButton>() is null
        && (node.ChildCount == 0 || (IsNumber(name) && !node.Children.Any(static child => IsNumber(child.Name))));

    private static bool IsNumber(string name) => name.All(char.IsAsciiDigit);

    private static Node? RowOf(Node grid) => grid.Name == GuideStep.GridName ? grid.GetAbove<RowList>()?.Node.Child("Row") : null;
}
