namespace Brimoth;

/// <summary>How a projectile travels.</summary>
/// <param name="Height">Of its arc over 1000 units of sideways distance.</param>
/// <param name="IsOnGround">From feet to feet, not from centre to centre.</param>
/// <param name="DestroyTime">Above 0 it does not fly: it hits at once, and is seen at its start for so many seconds.</param>
public readonly record struct ArrowFlight(float Height, float Speed, bool NoRotation, bool IsOnGround, float DestroyTime)
{
    private const float HeightDistance = 1000;

    public static ArrowFlight Default { get; } = new(Height: 10, Speed: 50, NoRotation: false, IsOnGround: false, DestroyTime: 0);

    public static ArrowFlight Of(DesignSkillEffect.Data row) =>
        new(row._arrowHeight, row._arrowSpeed, row._noRotation, row._arrowGround, row._destroyTime);

    public float ArcHeight(float distanceX) => Math.Abs(distanceX) / HeightDistance * Math.Max(Height, 0);
}
