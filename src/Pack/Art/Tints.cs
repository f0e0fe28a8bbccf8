namespace Brimoth.Pack;

/// <summary>The colours of the grades, low to high: light, base, deep.</summary>
internal static class Tints
{
    public static readonly (string Name, string[] Colours)[] Grades =
    [
        ("stone", ["#C9D3E0", "#9AA7B8", "#5F6B83"]),
        ("leaf", ["#B4F08A", "#7BD15A", "#3C8E3F"]),
        ("sky", ["#9AD8FF", "#5BB8FF", "#2472C8"]),
        ("violet", ["#C9A5FF", "#A06CFF", "#6239B8"]),
        ("gold", ["#FFD86B", "#FFB938", "#B8651B"]),
        ("coral", ["#FF9A8B", "#FF6B5E", "#B9364A"]),
        ("prismatic", ["#FFD45E", "#FF7466", "#9A63F5"]),
    ];
}
