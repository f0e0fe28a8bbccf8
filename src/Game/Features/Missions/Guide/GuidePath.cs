namespace Brimoth;

/// <summary>Writes the pointer's way to a button, as a list of <see cref="GuideStep"/>s.</summary>
internal static class GuidePath
{
    /// <summary>Begins on the field, with whole steps.</summary>
    public static List<string> From(params List<string> steps) => steps;

    /// <summary>Into a screen of the menu bar, and on through its buttons.</summary>
    /// <param name="buttons">Null is no step: the screen opens there already.</param>
    public static List<string> Through(string screen, params IEnumerable<string?> buttons) => From($"GlobalMenu/Menu/{screen}").Then(screen, buttons);

    /// <summary>On through the buttons of the popup that is open by then.</summary>
    public static List<string> Then(this List<string> way, string popup, params IEnumerable<string?> buttons) =>
        [.. way, .. buttons.OfType<string>().Select(button => $"{GuideStep.PopupPrefix}{popup}/{button}")];

    /// <summary>A row of a "List" by its place, from 1, or by a mark such as "[New]".</summary>
    public static string ListRow(object row) => $"List/ScrollView/{GuideStep.GridName}/{row}";
}
