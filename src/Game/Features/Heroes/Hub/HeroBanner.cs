using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>The battle hero with his outfit and weapon, beside his main stats ("Heroes/HeroBanner").</summary>
public sealed class HeroBanner : Component
{
    private (int HeroId, int LegendId) _shown;

    /// <summary>The battle hero, wearing the legend that is equipped.</summary>
    public static Character GetHero()
    {
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()
            ?? throw new InvalidOperationException("The party in use has no hero.");
        hero._legendId = LegendManager.Instance.GetLegendEquip(Category.Normal);
        return hero;
    }

    /// <summary>Adds a hero's figure under that node, drawn above the backdrop. Whoever fights wears what is equipped.</summary>
    public static UIObjectCharacter? AddFigure(Node place, Character hero, UIWidget backdrop, string animation = UnitAnimation.Idle)
    {
        var isFighting = PartyManager.Instance.IsFighting(hero);
        var figure = UIObjectCharacter.Add(
            place, isFighting ? GetHero() : hero, isUIScale: true, backdrop, renderQueueValue: 1, animation);
        if (isFighting)
        {
            figure?.SetEquippedWeapon();
        }

        return figure;
    }

    public void Show()
    {
        var hero = GetHero();
        if (_shown != (hero._designId, hero._legendId))
        {
            _shown = (hero._designId, hero._legendId);
            AddFigure(Node.Require("Figure"), hero, Node.Require<UIWidget>());
            Node.SetText("Plate/Name", hero.GetName());
        }

        Node.SetText("Plate/Power", UnitNumberLabel.ConvertPowerText(PartyManager.Instance.GetCurrentPartyBattleStat()));
        Node.SetText("Plate/Attack/Value", UnitNumberLabel.ConvertUnitText(hero.GetAttack()));
        Node.SetText("Plate/Health/Value", UnitNumberLabel.ConvertUnitText(hero.GetHp()));
        Node.SetText("Plate/Defence/Value", UnitNumberLabel.ConvertUnitText(hero.GetDefence()));
    }
}
