namespace Brimoth;

/// <summary>Celebrates a hero's new enchant level, and goes by itself.</summary>
public sealed class PopupFxCharacterEnchant : PopupCelebration
{
    private const int LevelText = 54152;
    private const int AboveBack = 5;

    public void InitPopup(Character hero)
    {
        ObjectSpine.Add(Subject.Require("back/CharacterSpinePosition"), hero, Subject.Require<UISprite>("back"), UnitAnimation.Victory)
            .SetRenderQValue(AboveBack);
        CelebrateAndClose($"{Texts.Format(LevelText, hero._enchantLevel)} {hero.GetName()}");
    }
}
