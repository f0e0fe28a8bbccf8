/*
 * Splits a hero's attack, speed and range into base and bonus, marks running event buffs and lists
 * his features as icons. Init wires the feature buttons; UpdateInfo refills everything for a hero
 * and keeps his features, which ShowDetailToolTip later reads by the number of the button.
 */
namespace Brimoth;

/// <summary>A hero's attack, speed and range with what bonuses add, and his features ("Prefab/Object/Prefab_CharacterInfo").</summary>
public sealed class CompCharacterInfo : Component
{
    private List<DesignCharacterFeature.Data> _features = [];

    public void Init()
    {
        Node.OnClick("Detail", ShowDetailToolTip);
        SimpleToolTip.Add(Node);
    }

    public void Show(bool isShow) => Node.SetActive(isShow);

    public void UpdateInfo(Character hero)
    {
        var attack = hero.GetAttackBase();
        var speed = TwoPlaces(hero.GetAttackSpeedBase());
        var range = hero.GetDesignCharacter()?._attackDistance ?? 0;
        ShowStat("Attack", Num.ToLong(attack), Num.ToLong(hero.GetAttack() - attack), "0");
        // Both speeds are rounded before subtracting. A base of 1.004 and a total of 1.016 show as
        // 1.00 and +0.02, while rounding the difference would give +0.01.
        ShowStat("AttackSpeed", speed, TwoPlaces(hero.GetAttackSpeed()) - speed, "0.00");
        ShowStat("AttackRange", range, hero.GetAttackDistance() - range, "0");
        ShowHotTime("Attack", EventBuff.Type.battle_stat_attack_up, hero);
        ShowHotTime("AttackSpeed", EventBuff.Type.battle_stat_attack_speed_up, hero);
        Node.Require<UIGrid>("BattleState").Reposition();
        ShowFeatures(hero);
    }

    /// <summary>The buttons of the features are named "1" to "6".</summary>
    public void ShowDetailToolTip(UIButton button)
    {
        // Button "3" reads index 2. A number without a feature gives null, and no tip appears.
        if (int.TryParse(button.Node.Name, out var number) && _features.ElementAtOrDefault(number - 1) is { } feature)
        {
            SimpleToolTip.Add(Node).Show(button.Node.WorldPosition, Texts.Get(feature._name));
        }
    }

    /// <summary>Rounds as the label does, so that the shown numbers add up.</summary>
    private static decimal TwoPlaces(float value) => decimal.Parse($"{value:F2}");

    private void ShowStat(string stat, decimal plain, decimal bonus, string format)
    {
        Node.SetText($"BattleState/{stat}/Label", plain.ToString(format));
        // The part after the semicolon formats the amount without its sign, hence the written
        // minus: 5 gives "+5", -5 gives "-5" and 0 an empty text.
        Node.SetText($"BattleState/{stat}/PlusStat", bonus == 0 ? "" : bonus.ToString($"+{format};-{format}"));
    }

    private void ShowHotTime(string stat, EventBuff.Type buff, Character hero) =>
        Node.SetActive($"BattleState/{stat}/HotTime", EventBuffManager.IsCharacterBuff(buff, hero._designId, hero._level));

    private void ShowFeatures(Character hero)
    {
        _features = hero.GetDesignCharacterFeature();
        var grid = Node.Require<UIGrid>("Detail");
        foreach (var (index, icon) in grid.Node.Children.Index())
        {
            // Icons beyond the last feature are hidden and skipped, which keeps the index inside
            // the list.
            if (icon.SetActive("", index < _features.Count))
            {
                icon.SetIcon("", _features[index]._sprite);
                icon.Require<UIButton>().NormalImage = _features[index]._sprite._image;
            }
        }

        // Has to follow the loop, since that decides which icons are visible.
        grid.Reposition();
    }
}
