namespace Brimoth;

/// <summary>A sprite figure whose clips carry no name prefix.</summary>
public sealed class CharacterResModular : CharacterResSprite
{
    public override void DeathAnimation() { }

    protected override string ClipOf(string animation) => animation;
}
