/*
 * Shows only the star node of the hero's grade, adds the victory figure and celebrates with the
 * hero's name and the grade's title.
 */
namespace Brimoth;

/// <summary>Celebrates a hero's new grade.</summary>
public sealed class PopupFxCharacterGradeUp : PopupCelebration
{
    public void InitPopup(Character hero)
    {
        Node.ShowOnly($"AniRoot/GradeStar/Grade_{hero._grade}");
        HeroBanner.AddFigure(Subject.Require("SpinePosition"), hero, Subject.Require<UISprite>("Background"), UnitAnimation.Victory);
        Celebrate(hero.GetName(), Texts.Get(TableManager.Require<DesignCharacterGrade>().Require(hero._grade)._name));
    }
}
