/*
 * Builds a battlefield from a background of three layers and a ground with two characters, then
 * adds a zoom component to the field node. The characters are children of the ground, so they
 * follow its position and scale.
 */
namespace Brimoth;

/// <summary>A field that the wheel, or W and E, zoom.</summary>
public sealed class ZoomPage : GalleryPage
{
    private const float FieldWidth = 1440;

    public override void Build(Node root)
    {
        var field = Add(root, """
            <Panel>
              <Node name="Background">
                <Texture name="Sky" texture="Battle/Background/dusk-meadow-sky"/>
                <Texture name="Far" texture="Battle/Background/dusk-meadow-far" depth="1"/>
                <Texture name="Middle" texture="Battle/Background/dusk-meadow-middle" depth="2"/>
              </Node>
              <Node name="Field">
                <Texture name="Ground" texture="Battle/Background/dusk-meadow-ground" depth="3">
                  <Rig rig="Spine/Character/Swordsman" play="idle" at="-120 -120"/>
                  <Rig rig="Spine/Character/Slime" play="idle" at="120 -120" scale="-1 1"/>
                </Texture>
              </Node>
            </Panel>
            """);
        // The component goes on the field, while the background is handed over as a node of its
        // own. The scale limits, 0.5 and 0.9, are set before Init is called.
        var zoom = field.Require("Field").Add<BattleZoom>();
        (zoom._minScale, zoom._maxScale) = (0.5f, 0.9f);
        zoom.Init(FieldWidth, field.Require("Background"), field.Require("Field/Ground"), pivot: 100, scrollView: null);
    }
}
