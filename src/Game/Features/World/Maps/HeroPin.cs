namespace Brimoth;

/// <summary>Marks the player's place on a map with the face of his hero ("WorldMaps/HeroPin").</summary>
public sealed class HeroPin : Component
{
    protected override void OnCreate() => Node.SetIcon(
        "Pointer/Face", TableManager.Require<DesignCharacter>().GetData(UserSide.PlayerLookId())?.GetDesignActor()?._miniSprite);
}
