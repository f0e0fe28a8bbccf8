/*
 * Holds a colour as four unclamped floats, so products and blends may leave 0 to 1 until Pack
 * clamps them. TryParse reads hex text into this form, and Pack turns it into the integer that
 * vertices carry.
 */
using System.Globalization;

namespace Brimoth.Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White { get; } = new(1, 1, 1);

    public static Color Black { get; } = new(0, 0, 0);

    public static Color Clear { get; } = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Does not clamp t: values outside 0 to 1 extrapolate.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t));

    /// <summary>"RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.TrimStart('#');
        // A failed parse leaves the caller with white.
        color = White;
        if (text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, null, out var bits))
        {
            return false;
        }

        // Six digits get an opaque alpha byte, so both lengths unpack alike: FF8000 becomes
        // FF8000FF.
        bits = text.Length == 6 ? (bits << 8) | 0xFF : bits;
        color = new Color((bits >> 24) / 255f, ((bits >> 16) & 255) / 255f, ((bits >> 8) & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    /// <summary>Premultiplied, red in the lowest byte: the form in which vertices carry it.</summary>
    public uint Pack()
    {
        var a = Math.Clamp(A, 0, 1);
        return Byte(R * a) | (Byte(G * a) << 8) | (Byte(B * a) << 16) | (Byte(a) << 24);

        // Adding 0.5 rounds to the nearest step. Color(1, 0.5, 0, 0.5) gives bytes 128, 64, 0 and
        // 128, packed as 0x80004080.
        static uint Byte(float value) => (uint)((Math.Clamp(value, 0, 1) * 255) + 0.5f);
    }
}
