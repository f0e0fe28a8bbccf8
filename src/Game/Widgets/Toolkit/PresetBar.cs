using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// Chooses one of ten presets by its number or by arrows that wrap around, and shows its name ("Common/PresetBar"). Five slots are
/// seen at a time.
/// </summary>
public sealed class PresetBar : Component
{
    private const int SeenCount = 5;
    private const int Pitch = 96;

    private Func<int, string>? _nameOf;
    private Action<int>? _selected;

    /// <summary>The preset that is shown, from 1.</summary>
    public int Slot { get; private set; }

    private IReadOnlyList<Node> Slots => Node.Require("SlotFilter").Children;

    /// <param name="selected">Gets each choice of the player, but not the first slot.</param>
    /// <param name="rename">Asks for a new name of <see cref="Slot"/>; null hides its button.</param>
    public void Init(int slot, Func<int, string> nameOf, Action<int> selected, Action? rename = null)
    {
        (_nameOf, _selected) = (nameOf, selected);
        Node.OnClick("SlotFilter", button => Select(int.Parse(button.Node.Name, CultureInfo.InvariantCulture)));
        Node.OnClick("SlotSelectLeft", () => Select(Slot > 1 ? Slot - 1 : Slots.Count));
        Node.OnClick("SlotSelectRight", () => Select(Slot < Slots.Count ? Slot + 1 : 1));
        Node.SetActive("NameChangeBtn", rename is not null);
        Node.OnClick("NameChangeBtn", () => rename?.Invoke());
        Show(slot);
    }

    /// <summary>Changes the selection without the callback.</summary>
    public void Show(int slot)
    {
        Slot = slot;
        var first = Math.Clamp(slot - 1 - (SeenCount / 2), 0, Slots.Count - SeenCount);
        foreach (var (index, button) in Slots.Index())
        {
            button.SetOn("", index + 1 == slot);
            button.SetActive(index >= first && index < first + SeenCount);
            button.Position = new Vector3((index - first - (SeenCount / 2)) * Pitch, 0, 0);
        }

        UpdateName();
    }

    public void UpdateName() => Node.SetText("NameLabel", _nameOf?.Invoke(Slot) ?? "");

    private void Select(int slot)
    {
        Show(slot);
        _selected?.Invoke(slot);
    }
}
