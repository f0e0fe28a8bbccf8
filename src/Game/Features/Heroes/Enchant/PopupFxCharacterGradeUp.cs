namespace Brimoth;

/// <summary>Celebrates a hero's new grade.</summary>
public sealed class PopupFxCharacterGradeUp : PopupCelebration
{
    private const int LeastHeight = 150;

    public void InitPopup(Character hero)
    {
        Node.ShowOnly($"AniRoot/GradeStar/Grade_{hero._grade}");
        ObjectSpine.Add(Subject.Require("SpinePosition"), hero, Subject.Require<UISprite>("Background"), UnitAnimation.Victory)
            .SetScaleY(LeastHeight, overCheck: true);
        Celebrate(hero.GetName(), Texts.Get(TableManager.Require<DesignCharacterGrade>().Require(hero._grade)._name));
    }
}
