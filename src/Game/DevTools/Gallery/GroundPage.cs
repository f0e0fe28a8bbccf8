/*
 * Builds a tilted ground with twelve tiles seen through its own perspective camera. The tiles are
 * children of the map inside the scroll view, so dragging moves them with the ground. The zoom is
 * wired last, since it looks up the camera and the stage by the names given in the template.
 */
namespace Brimoth;

/// <summary>The world's own camera: ground that leans away, tiles that face the player, zoom by wheel, W and E.</summary>
public sealed class GroundPage : GalleryPage
{
    public override void Build(Node root)
    {
        // Three columns and four rows around the middle: tile 0 lies at (-260, -450), tile 11 at
        // (260, 450).
        var tiles = string.Concat(Enumerable.Range(0, 12).Select(i => $"""
            <Sprite image="card-gold" size="150" at="{(i % 3 * 260) - 260} {(i / 3 * 300) - 450}" depth="1" hit="" drag="1">
              <Add class="CameraFacingBillboard" direction="0 0 1"/>
              <Rig rig="Spine/Character/Knight" play="idle" at="0 -60" scale="0.6"/>
              <Label look="text-large" text="{i + 1}" at="0 -92" depth="1"/>
            </Sprite>
            """));
        // The map is 200 larger than the scroll size both ways, which leaves a margin of 100 on
        // each side.
        var ground = Add(root, $"""
            <Node>
              <Node name="Camera" rotate="-45 0 0"><Add class="PerspectiveCamera"/></Node>
              <Scroll name="Stage" layer="World" movement="free" size="1800 3200">
                <Texture name="Map" texture="Battle/Background/dusk-meadow-sky" size="2000 3400" hit="">{tiles}</Texture>
              </Scroll>
            </Node>
            """);
        var zoom = ground.Add<PinchZoom3D>();
        zoom.Init(ground.Require<PerspectiveCamera>("Camera"), ground.Require<UIScrollView>("Stage"));
        zoom.ChangeValue(15, 45);
    }
}
