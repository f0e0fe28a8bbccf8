namespace Brimoth.Engine;

/// <summary>
/// Lengths are design units, y upwards; angles are degrees, anticlockwise from the right; times are seconds. Pairs are
/// the ends of a range from which each particle takes its own value. Values over life are steps of (part of the life, value).
/// </summary>
public sealed class EmitterFile
{
    public string Image { get; set; } = "";

    /// <summary>"normal", or "add" for light.</summary>
    public string Blend { get; set; } = "normal";

    /// <summary>Seconds before it begins.</summary>
    public float Delay { get; set; }

    /// <summary>For how long it emits; then maybe again from the start.</summary>
    public float Seconds { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles at once at the start.</summary>
    public int Burst { get; set; }

    public float[] Life { get; set; } = [1, 1];

    /// <summary>Centre, then width and height of the area where particles appear.</summary>
    public float[] Area { get; set; } = [0, 0, 0, 0];

    /// <summary>The area is an ellipse; particles leave from its rim when <see cref="Rim"/> is set too.</summary>
    public bool Round { get; set; }

    public bool Rim { get; set; }

    public float[] Speed { get; set; } = [0, 0];

    /// <summary>Middle of the directions, and how far they spread to both sides together.</summary>
    public float Angle { get; set; } = 90;

    public float Spread { get; set; }

    /// <summary>Directions lead away from the centre of the area instead.</summary>
    public bool Outward { get; set; }

    /// <summary>Added to the speed each second: x, y.</summary>
    public float[] Gravity { get; set; } = [0, 0];

    /// <summary>The part of the speed lost each second.</summary>
    public float Drag { get; set; }

    /// <summary>Width of the picture; its height follows.</summary>
    public float[] Size { get; set; } = [32, 32];

    public float[][] SizeOverLife { get; set; } = [];

    /// <summary>Height against width, for sparks and rays.</summary>
    public float Stretch { get; set; } = 1;

    public float[] Turn { get; set; } = [0, 0];

    /// <summary>Degrees a second.</summary>
    public float[] Spin { get; set; } = [0, 0];

    /// <summary>The picture's right side points where the particle flies.</summary>
    public bool Follow { get; set; }

    /// <summary>"RRGGBB" or "RRGGBBAA"; each particle takes one.</summary>
    public string[] Colors { get; set; } = [];

    /// <summary>Part of the life, then red, green, blue and alpha from 0 to 1; multiplies the particle's own colour.</summary>
    public float[][] ColorOverLife { get; set; } = [];

    /// <summary>Particles stay behind, in the space of the parent, when the effect's node moves on.</summary>
    public bool Trail { get; set; }
}
