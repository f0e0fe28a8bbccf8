using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>The battle hero with his outfit and weapon, beside his main stats ("Heroes/HeroBanner").</summary>
public sealed class HeroBanner : Component
{
    /// <summary>The battle hero, wearing the legend that is equipped.</summary>
    public static Character GetHero()
    {
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()
            ?? throw new InvalidOperationException("The party in use has no hero.");
        hero._legendId = LegendManager.Instance.GetLegendEquip(Category.Normal);
        return hero;
    }

    /// <summary>Adds the hero's figure under that node, drawn above the backdrop.</summary>
    public static void AddFigure(Node place, UIWidget backdrop) =>
        UIObjectCharacter.Add(place, GetHero(), isUIScale: true, backdrop, renderQueueValue: 1)?.SetEquippedWeapon();

    public void Show()
    {
        AddFigure(Node.Require("Figure"), Node.Require<UIWidget>());
        Node.SetText("Plate/Name", GetHero().GetName());
        UpdateStats();
    }

    public void UpdateStats()
    {
        var hero = GetHero();
        Node.SetText("Plate/Power", UnitNumberLabel.ConvertUnitText(PartyManager.Instance.GetCurrentPartyBattleStat()));
        Node.SetText("Plate/Attack/Value", UnitNumberLabel.ConvertUnitText(hero.GetAttack()));
        Node.SetText("Plate/Health/Value", UnitNumberLabel.ConvertUnitText(hero.GetHp()));
        Node.SetText("Plate/Defence/Value", UnitNumberLabel.ConvertUnitText(hero.GetDefence()));
    }
}
