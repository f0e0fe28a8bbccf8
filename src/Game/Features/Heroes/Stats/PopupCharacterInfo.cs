using static Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Every stat of the battle hero, after all bonuses.</summary>
public sealed class PopupCharacterInfo : PopupBase
{
    private const int PowerText = 20102;
    private const int RankText = 20103;
    private const int LevelText = 819006;

    private static readonly string[] ElementIcons = ["skill-flame", "skill-ice", "skill-lightning", "feather"];

    public void InitPopup()
    {
        var hero = HeroBanner.GetHero();
        var header = Node.Require("BasicInfo");
        var rank = MyWorldBossRank.Instance.GetWorldBossRank();
        HeroBanner.AddFigure(header.Require("Figure"), HeroBanner.GetHero(), header.Require<UIWidget>());
        header.SetText("Name", hero.GetName());
        header.SetText("Lv", LevelText, Global.Instance.GetUserLevel());
        header.SetText("BattleStat", PowerText, UnitNumberLabel.ConvertPowerText(PartyManager.Instance.GetCurrentPartyBattleStat()));
        header.SetText("BattleStatRanking", RankText, rank < 1 ? "-" : $"{rank}");

        Node.Require<RowList>("Detail").Fill(TableManager.Require<DesignContentsFunctionList>()._data.Index(), (row, line) =>
        {
            row.SetActive("Stripe", line.Index % 2 == 0);
            row.SetIcon("Icon", IconOf(line.Item));
            row.SetText("Name", line.Item._name);
            row.SetText("Stat", HeroStatLines.Describe(hero, line.Item));
        });
    }

    private static string IconOf(DesignContentsFunctionList.Data line) => line._type switch
    {
        skill_attribute_damage => ElementIcons[line._condition - 1],
        character_hp => "health",
        character_defence or damage_down or critical_defence => "defence",
        character_mp or heal_mp_percentage or killheal_mp_percentage or attack_mp_percentage => "mana",
        character_moveSpeed or moving_defence => "speed",
        character_attackDistance => "book-arrows",
        flashingCoolDown => "time",
        critical_percentage => "aim",
        critical_damage => "critical",
        critical2_percentage => "critical-2",
        critical3_percentage => "critical-3",
        damage_up => "attack-2",
        skill_damage or Skill_Level => "magic",
        normal_monster_damage_up => "monster",
        boss_monster_damage_up => "boss-3",
        around_damage_up_under or around_damage_up_more => "warm-heart",
        hp_over_attack => "early-riser",
        time_hit_attack => "soul-sleepy",
        continual_hit or hp_percent_damage_up => "firm-handshake",
        Belt_Damage => "belt",
        Ring_Damage => "ring",
        SoulStone_Damage => "soul-cheerful",
        Pet_Damage => "paw",
        Pattern_Damage_1 => "sun-swirls-1",
        Pattern_Damage_2 => "moon-swirls-1",
        Pattern_Damage_3 => "star-swirls-1",
        block or hp_percent_damage_down or around_damage_down_more => "thick-skin",
        hp_under_defence or emergency_damage_down => "iron-will",
        avoid => "long-breath",
        heal_hp_percentage or attack_hp_percentage => "healing",
        killheal_hp_percentage => "feast",
        monster_drop_count => "gold",
        monster_drop_percentage => "stone-luck",
        boss_drop_count or tower_drop_count => "stone-purse",
        monster_exp => "experience",
        _ => "attack",
    };
}
