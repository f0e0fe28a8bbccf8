/*
 * Holds the factor that turns degrees into radians by multiplication.
 */
namespace Brimoth.Engine;

internal static class Angle
{
    public const float RadiansPerDegree = MathF.PI / 180;
}
