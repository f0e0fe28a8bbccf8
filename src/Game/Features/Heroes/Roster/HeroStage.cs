/*
 * Presents one hero: his figure through the HeroHome child, his name and fame, his grade stars and
 * the facts about how he fights. Show is the way in and fills all of it; ShowFacts gathers the
 * design rows and hands icon and text to ShowFact. For a hero who isn't owned the facts are filled
 * in just the same, while the grade is hidden.
 */
namespace Brimoth;

/// <summary>A hero at home, and what there is to know about him ("Heroes/HeroStage").</summary>
public sealed class HeroStage : Component
{
    private const int ReachText = 819010;

    /// <param name="hero">May be one whom the player doesn't own: only his outline is shown.</param>
    public void Show(Character hero, bool isOwned)
    {
        Node.Require<HeroHome>("Home").Show(hero, isOwned);
        ShowFacts(hero);
        Node.SetText("Name", hero.GetName());
        var fame = hero.GetDesignCharacterFame()!;
        Node.SetText("Fame", fame._name);
        Node.SetColor("Fame", fame._textColor);
        Node.SetActive("Grade", isOwned);
        foreach (var (index, star) in Node.Require("Grade").Children.Index())
        {
            // The stars are set even while the grade is hidden, and then they are all off. For an
            // owned hero, grade 2 lights the indexes 0 and 1.
            star.SetOn("", isOwned && index < hero.GetGrade());
        }
    }

    /// <summary>
    /// The hero's rows must hold at least one feature, one skill and one bonus, as the first of
    /// each is read without a check.
    /// </summary>
    private void ShowFacts(Character hero)
    {
        var row = hero.GetDesignCharacter()!;
        var best = hero.GetDesignCharacterFeature()[0];
        ShowFact("Best", best._sprite, Texts.Get(best._name));
        var element = hero.GetDesignCharacterAttribute()!;
        ShowFact("Element", element._sprite, Texts.Get(element._name));
        Node.SetText("Facts/Reach", ReachText, row._attackDistance);
        ShowFact("Blow", hero.GetDesignCharacterAttackType()!._sprite, TableManager.Require<DesignSkill>().GetDescription(row._skill[0], hero, 1, 1));
        ShowFact("Bonus", TableManager.Require<DesignContentsFunction>().Require(row._contentsFunctionData[0]._designId)._sprite,
            TableManager.GetContentsFunctionDesc(row._contentsFunctionData));
        Node.SetText("Story", TableManager.Require<DesignItem>().Require(HeroRules.KeepsakeOf(row._id))._description);
    }

    /// <summary>
    /// The name leads to both nodes: "Best" fills the text of Facts/Best and the icon of
    /// Facts/Best/Icon.
    /// </summary>
    private void ShowFact(string fact, SpriteData icon, string text)
    {
        Node.SetIcon($"Facts/{fact}/Icon", icon);
        Node.SetText($"Facts/{fact}", text);
    }
}
