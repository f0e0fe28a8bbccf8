/*
 * Checks rays against walls and the overlap of collider boxes, both in world space. The ray test
 * places a wall and a second one behind it under a scaled parent, and the box test puts its boxes
 * straight under the root.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class WallTests : IDisposable
{
    private readonly TestApp _test = new();

    public void Dispose() => _test.Dispose();

    /// <summary>A wall 200 × 100 units large around (512, 0), that is 1 in world space, and the same one turned upright.</summary>
    [Theory]
    [InlineData(0, 0.7f, 0, 1, 0, 0.1f, null)]
    [InlineData(0, 0.75f, 0, 1, 0, 0.1f, 0.8046875f)]
    [InlineData(0, 0, 0, 5, 0, float.PositiveInfinity, 0.8046875f)]
    [InlineData(0, 0, 0, -1, 0, float.PositiveInfinity, null)]
    [InlineData(0, 0, 0.2f, 1, 0, float.PositiveInfinity, null)]
    [InlineData(0, 1, 0, 1, 0, 0.1f, 1f)]
    [InlineData(90, 0, 0, 1, 0, float.PositiveInfinity, 0.90234375f)]
    [InlineData(90, 0, 0.19f, 1, 0, float.PositiveInfinity, 0.90234375f)]
    public void A_ray_meets_the_side_that_it_comes_to_first(
        float turn, float x, float y, float directionX, float directionY, float length, float? hitX)
    {
        var field = _test.App.Root.AddChild("UI Root");
        field.Scale = Vector3.One / 512;
        var wall = field.AddChild("Rock");
        wall.Tag = "Wall";
        wall.Position = new(512, 0, 0);
        wall.Rotation = new(0, 0, turn);
        wall.Add<Wall>().Size = new(200, 100);
        // Lies behind the rock at about 1.95 and has no tag. If the ray reported this one instead
        // of the nearer, the result would be null.
        var far = field.AddChild("Fence");
        far.Position = new(1000, 0, 0);
        far.Add<Wall>().Size = new(10, 10);

        // The rock's left side is at 1 - 100/512 = 0.8046875, or 1 - 50/512 = 0.90234375 when
        // upright. From 0.7 a length of 0.1 falls short. A ray that starts inside hits at its
        // start.
        var hit = Wall.Cast(new(x, y), new(directionX, directionY), length);
        // Two nulls are equal. If just one is null, the difference becomes 1 and the comparison
        // fails.
        Assert.Equal(hitX, hit is { Node.Tag: "Wall" } ? MathF.Round(hit.Value.Point.X, 5) : null,
            (a, b) => a == b || Math.Abs((a - b) ?? 1) < 1e-4f);
    }

    [Fact]
    public void Boxes_that_touch_overlap_unless_their_heights_differ()
    {
        Collider Box(float x, float z)
        {
            var node = _test.App.Root.AddChild("Box");
            node.Position = new(x, 0, z);
            var box = node.Add<Collider>();
            box.Size = new(10, 10, 0);
            return box;
        }

        var first = Box(0, 0).WorldBounds();
        // Half sizes of 5 meet at x = 5, and touching counts as overlap. Boxes of depth 0 overlap
        // in z only at the same height.
        Assert.True(first.Overlaps(Box(10, 0).WorldBounds()));
        Assert.False(first.Overlaps(Box(10.1f, 0).WorldBounds()));
        Assert.False(first.Overlaps(Box(0, 1).WorldBounds()));
        Assert.True(first.Contains(new(5, -5, 0)));
    }
}
