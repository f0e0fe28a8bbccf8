/*
 * Shows four kinds of projectile, each on its own range between two heads. Range builds the
 * section and returns the nodes, then the component is added to the shot, given its values and
 * started.
 */
namespace Brimoth;

/// <summary>The kinds of projectile that no skill uses, each between a hero and a monster.</summary>
public sealed class ProjectilesPage : KitPage
{
    public override float Seconds => 0.55f;

    protected override void Fill(Node root)
    {
        var (shot, owner, target) = Range(root, "Missile");
        BattleObjectMissile.Add(shot, target, speed: 6, rotationSpeed: 12);

        (shot, owner, target) = Range(root, "Curved");
        var curved = shot.Add<BattleObjectCurvedMissile>();
        (curved._speed, curved._rotationSpeed, curved._arcFactor) = (300, 20, 0.2f);
        // Speeds and arc are set before the start, so the flight begins with them.
        curved.StartCurve(owner, target);

        (shot, owner, target) = Range(root, "Arc");
        shot.Add<BattleObjectArcMissile>().Init(owner, target, radius: -340, duration: 1.5f);

        (shot, owner, target) = Range(root, "Spear");
        var spear = shot.Add<BattleObjectSpear>();
        (spear._targetSpeed, spear._ownerSpeed) = (1, 0.7f);
        // The lambda reads the variable, not a copy. The spear has to stay last, or a later
        // assignment to target would make it aim at another range.
        spear.Init(owner, () => target);
    }

    private (Node Shot, Node Owner, Node Target) Range(Node root, string name)
    {
        Section(root, name, 210, $"""
            <Node name="{name}Range" at="0 -30">
              <Sprite name="Owner" image="Icon/Figures:Archer-head" size="80" at="-250 0"/>
              <Sprite name="Target" image="Icon/Figures:Slime-head" size="80" at="250 0"/>
              <Sprite name="Shot" image="arrow-up" size="44" at="-250 0" depth="1"/>
            </Node>
            """);
        // Shot, Owner and Target occur in every range, so they are looked up below the range's own
        // unique name.
        var range = root.RequireBelow($"{name}Range");
        return (range.Require("Shot"), range.Require("Owner"), range.Require("Target"));
    }
}
