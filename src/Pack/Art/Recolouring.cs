using System.Globalization;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>How a line of variants.txt changes the colours of a drawing.</summary>
internal static class Recolouring
{
    /// <summary>From a hue shift with saturation and lightness factors, or from colours, dark to light; else null.</summary>
    public static Func<SKColor, SKColor>? Parse(string[] words)
    {
        if (words.Length > 1 && words.All(word => word[0] == '#' && SKColor.TryParse(word, out _)))
        {
            SKColor[] ramp = [.. words.Select(SKColor.Parse)];
            return colour => OnRamp(colour, ramp);
        }

        float[] numbers = [.. words.Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out var n) ? n : float.NaN)];
        return numbers is [var degrees, var saturationFactor, var lightnessFactor] && !numbers.Any(float.IsNaN)
            ? colour => ShiftHsl(colour, degrees, saturationFactor, lightnessFactor)
            : null;
    }

    private static SKColor ShiftHsl(SKColor colour, float degrees, float saturationFactor, float lightnessFactor)
    {
        colour.ToHsl(out var hue, out var saturation, out var lightness);
        return SKColor.FromHsl(
            (hue + degrees + 360) % 360, Math.Min(saturation * saturationFactor, 100), Math.Min(lightness * lightnessFactor, 100));
    }

    /// <summary>A hue shift gives lights and shadows one hue, which makes warm colours muddy; a ramp gives each its own.</summary>
    private static SKColor OnRamp(SKColor colour, SKColor[] ramp)
    {
        var luma = ((0.3f * colour.Red) + (0.59f * colour.Green) + (0.11f * colour.Blue)) / byte.MaxValue;
        var place = luma * (ramp.Length - 1);
        var index = Math.Min((int)place, ramp.Length - 2);
        var (from, to) = (ramp[index], ramp[index + 1]);
        return new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue));

        byte Mix(byte a, byte b) => (byte)MathF.Round(float.Lerp(a, b, place - index));
    }
}
