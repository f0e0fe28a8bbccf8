namespace Brimoth;

/// <summary>A hero in motion where he lives ("Heroes/HeroHome"). A press makes him show off.</summary>
public sealed class HeroHome : Component
{
    private static readonly string[] Poses = [UnitAnimation.Attack, UnitAnimation.Victory, UnitAnimation.Attack2];

    private int _heroId;
    private bool _isOwned;
    private int _pose;

    /// <param name="isOwned">False shows only an outline.</param>
    public void Show(Character hero, bool isOwned = true)
    {
        // Not earlier: a popup binds all its buttons once it has been made.
        Node.OnClick("Touch", () => Play(Poses[_pose++ % Poses.Length]));
        var isOther = (hero._designId, isOwned) != (_heroId, _isOwned);
        if (isOther)
        {
            (_heroId, _isOwned, _pose) = (hero._designId, isOwned, 0);
            Node.Require("Figure").RemoveChildren();
            Node.SetTexture("Place", new() { _folder = "Heroes/", _texture = $"home-{_heroId}" });
            Node.SetActive("Halo", !isOwned);
            Node.ShowOnly($"Air/{_heroId}");
            Node.Require<ClipPlayer>().Play("Enter");
        }

        HeroBanner.AddFigure(
            Node.Require("Figure"), hero, Node.Require<UIWidget>(isOwned ? "Dusk" : "Halo"),
            isOwned && isOther ? UnitAnimation.Victory : UnitAnimation.Idle)?.SetColor(Silhouette.ColorOf(isOwned));
    }

    /// <summary>Shows his joy.</summary>
    public void Cheer() => Play(UnitAnimation.Victory);

    private void Play(string animation) => Node.Require("Figure").GetBelow<UIObjectCharacter>()?.ChangeAnimation(animation);
}
