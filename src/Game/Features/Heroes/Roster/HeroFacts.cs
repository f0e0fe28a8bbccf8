/*
 * Writes a hero's fame, grade stars, traits and story into the nodes of this view. Show is the way
 * in: it leaves the top to ShowRank and passes the traits that have an icon through ShowLine.
 * Nothing is kept between calls, so Show has to be called again whenever the hero or his grade
 * changes.
 */
namespace Brimoth;

/// <summary>What there is to know about a hero ("Heroes/HeroFacts").</summary>
public sealed class HeroFacts : Component
{
    private const int ReachText = 819010;

    /// <param name="hero">One whom the player doesn't own has no grade to show.</param>
    public void Show(Character hero, bool isOwned)
    {
        ShowRank(hero, isOwned);
        var row = hero.GetDesignCharacter()!;
        var (best, element) = (hero.GetDesignCharacterFeature()[0], hero.GetDesignCharacterAttribute()!);
        ShowLine("Best", best._sprite, Texts.Get(best._name));
        ShowLine("Element", element._sprite, Texts.Get(element._name));
        // The attack distance is an argument of the text and no icon is set here, so this line
        // doesn't go through ShowLine.
        Node.SetText("Lines/Reach", ReachText, row._attackDistance);
        ShowLine("Blow", hero.GetDesignCharacterAttackType()!._sprite,
            TableManager.Require<DesignSkill>().GetDescription(row._skill[0], hero, 1, 1));
        ShowLine("Bonus", TableManager.Require<DesignContentsFunction>().Require(row._contentsFunctionData[0]._designId)._sprite,
            TableManager.GetContentsFunctionDesc(row._contentsFunctionData));
        Node.SetText("Story", HeroRules.StoryOf(row._id));
    }

    private void ShowRank(Character hero, bool isOwned)
    {
        var fame = hero.GetDesignCharacterFame()!;
        Node.SetText("Fame", fame._name);
        Node.SetColor("Fame", fame._textColor);
        if (Node.SetActive("Grade", isOwned))
        {
            foreach (var (index, star) in Node.Require("Grade").Children.Index())
            {
                // The index starts at 0, so grade 3 lights the stars 0, 1 and 2.
                star.SetOn("", index < hero.GetGrade());
            }
        }
    }

    private void ShowLine(string line, SpriteData icon, string text)
    {
        Node.SetIcon($"Lines/{line}/Icon", icon);
        Node.SetText($"Lines/{line}", text);
    }
}
