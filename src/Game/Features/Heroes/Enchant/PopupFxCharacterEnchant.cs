/*
 * Adds the hero's victory figure, lifts it to render queue value 5 if one was made, and passes the
 * enchant level and name to CelebrateAndClose.
 */
namespace Brimoth;

/// <summary>Celebrates a hero's new enchant level, and goes by itself.</summary>
public sealed class PopupFxCharacterEnchant : PopupCelebration
{
    private const int LevelText = 54152;
    private const int AboveRunes = 5;

    public void InitPopup(Character hero)
    {
        HeroBanner.AddFigure(
            Subject.Require("back/CharacterSpinePosition"), hero, Subject.Require<UISprite>("back"), UnitAnimation.Victory)
            ?.SetRenderQueueValue(AboveRunes);
        CelebrateAndClose($"{Texts.Format(LevelText, hero._enchantLevel)} {hero.GetName()}");
    }
}
