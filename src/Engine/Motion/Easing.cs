namespace Brimoth.Engine;

public enum Easing
{
    Linear,
    EaseIn,
    EaseOut,
    EaseInOut,

    /// <summary>Shoots a little over the end and comes back.</summary>
    Back,

    /// <summary>Falls on the end and bounces off it, lower each time.</summary>
    Bounce,

    /// <summary>Stays at the start until the end is reached.</summary>
    Step,
}

public static class EasingCurve
{
    /// <summary>The eased progress for a linear one; both run from 0 to 1, though <see cref="Easing.Back"/> passes 1.</summary>
    public static float At(this Easing easing, float t) => easing switch
    {
        Easing.EaseIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Easing.EaseOut => MathF.Sin(t * MathF.PI / 2),
        Easing.EaseInOut => t * t * (3 - (2 * t)),
        Easing.Back => 1 + (2.70158f * Cube(t - 1)) + (1.70158f * (t - 1) * (t - 1)),
        Easing.Bounce => Bounce(t),
        Easing.Step => t < 1 ? 0 : 1,
        _ => t,
    };

    /// <summary>The names that clip files use; an unknown one is eased at both ends.</summary>
    internal static Easing Parse(string name) => name switch
    {
        "linear" => Easing.Linear,
        "in" => Easing.EaseIn,
        "out" => Easing.EaseOut,
        "back" => Easing.Back,
        "bounce" => Easing.Bounce,
        "step" => Easing.Step,
        _ => Easing.EaseInOut,
    };

    private static float Cube(float x) => x * x * x;

    private static float Bounce(float t)
    {
        // Each arc: its middle and the height at which it floats.
        var (middle, height) = t switch
        {
            < 1 / 2.75f => (0f, 0f),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return (7.5625f * (t - middle) * (t - middle)) + height;
    }
}
