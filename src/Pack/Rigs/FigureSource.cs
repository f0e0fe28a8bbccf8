using System.Text.Json;

namespace Brimoth.Pack;

/// <summary>
/// A figure as it is written in rigs/: bones, slots and looks. "like" names a file of rigs/bodies/ whose fields stand
/// where this one says nothing. The ground point is (0, 0), y grows downwards, angles are degrees clockwise.
/// </summary>
internal sealed class FigureSource
{
    public string? Like { get; set; }

    /// <summary>The library of rigs/parts/ with the parts; what it lacks comes from "common".</summary>
    public string? Svg { get; set; }

    /// <summary>The file of rigs/motions/ with its animations.</summary>
    public string? Anims { get; set; }

    /// <summary>Animations of another name or file: "attack": "shoot", "idle": "slime/idle".</summary>
    public Dictionary<string, string> Motions { get; set; } = [];

    /// <summary>Drawn looking to the left; it is turned round, since all figures of the game look to the right.</summary>
    public bool FacesLeft { get; set; }

    /// <summary>Pixels a unit.</summary>
    public float? Scale { get; set; }

    /// <summary>How far animations squash this body: 1 jelly, 0.3 stone.</summary>
    public float? Give { get; set; }

    /// <summary>The square that cards show: left, top, size.</summary>
    public float[]? Portrait { get; set; }

    /// <summary>The square of its face, for small pictures.</summary>
    public float[]? Head { get; set; }

    /// <summary>Name to parent, x, y, and maybe angle and scale; parents first.</summary>
    public OrderedDictionary<string, JsonElement[]>? Bones { get; set; }

    /// <summary>Slot and bone, back to front.</summary>
    public string[][]? Slots { get; set; }

    public Dictionary<string, string?> Parts { get; set; } = [];

    public Dictionary<string, string> Colors { get; set; } = [];

    public Dictionary<string, string> Swaps { get; set; } = [];

    public OrderedDictionary<string, FigureSkin> Skins { get; set; } = [];

    public string? PartOf(FigureSkin skin, string slot) =>
        skin.Parts.TryGetValue(slot, out var part) ? part : Parts.GetValueOrDefault(slot);

    /// <summary>Short names of animations for other parts.</summary>
    public IEnumerable<KeyValuePair<string, string>> SwapsOf(FigureSkin skin) =>
        skin.Swaps.Concat(Swaps.Where(s => !skin.Swaps.ContainsKey(s.Key)));

    /// <summary>Every part that the skin can show.</summary>
    public IEnumerable<string> PartsOf(FigureSkin skin) =>
        Slots!.Select(s => PartOf(skin, s[0])).OfType<string>().Concat(SwapsOf(skin).Select(s => s.Value)).Distinct();

    /// <summary>Role in the drawing to ramp of the palette.</summary>
    public Dictionary<string, string> ColorsOf(FigureSkin skin) =>
        skin.Colors.Concat(Colors.Where(c => !skin.Colors.ContainsKey(c.Key))).ToDictionary();

    /// <summary>Takes over what this figure doesn't say itself, and the same for its skins.</summary>
    public void Complete(FigureSource? body)
    {
        if (body is not null)
        {
            Svg ??= body.Svg;
            Anims ??= body.Anims;
            Scale ??= body.Scale;
            Give ??= body.Give;
            Portrait ??= body.Portrait;
            Head ??= body.Head;
            Bones ??= body.Bones;
            Slots ??= body.Slots;
            FacesLeft |= body.FacesLeft;
            Fill(Parts, body.Parts);
            Fill(Colors, body.Colors);
            Fill(Swaps, body.Swaps);
            Fill(Motions, body.Motions);
        }

        foreach (var skin in Skins.Values.Where(s => s.Like is not null))
        {
            var other = Skins.GetValueOrDefault(skin.Like!) ?? throw new JsonException($"there is no skin \"{skin.Like}\"");
            Fill(skin.Parts, other.Parts);
            Fill(skin.Colors, other.Colors);
            Fill(skin.Swaps, other.Swaps);
            Fill(skin.Pose, other.Pose);
        }

        static void Fill<T>(Dictionary<string, T> mine, Dictionary<string, T> other)
        {
            foreach (var (key, value) in other)
            {
                mine.TryAdd(key, value);
            }
        }
    }
}
