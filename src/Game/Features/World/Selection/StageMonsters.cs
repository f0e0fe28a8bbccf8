/*
 * Shows a stage's monsters as cards and the details of the selected one. ShowDetailInfo builds the
 * list through Of, adds the cards and selects the first monster; clicking a card takes the same
 * path through SelectCharacterCard, which moves the mark and then refreshes the details.
 */
namespace Brimoth;

/// <summary>The monsters of a stage, with the stats and drops of the one that is chosen ("World/StageDetailInfo").</summary>
public sealed class StageMonsters : Component
{
    private const int AttackText = 20301;
    private const int AttackSpeedText = 20302;
    private const int HealthText = 20303;
    private const int ExperienceText = 20304;
    private const int DefenceText = 20306;

    public void ShowDetailInfo(DesignStage.Data stage)
    {
        Node.SetActive(true);
        Node.OnClick("Back", () => Node.SetActive(false));
        var monsters = Of(stage);
        Node.FillGrid("MonsterCardPosition", monsters, (grid, monster) =>
        {
            var card = ItemCharacterCard.Add(grid, monster).Node;
            card.Name = $"{monster._designId}";
            card.OnClick("", () => SelectCharacterCard(monster, stage));
        });

        Node.SetActive("Window", monsters.Count > 0);
        Node.SetActive("Drop", monsters.Count > 0);
        // An empty stage hides all three detail panels and stops here, so monsters[0] is read only
        // when there is one.
        if (Node.SetActive("MonsterStat", monsters.Count > 0))
        {
            SelectCharacterCard(monsters[0], stage);
        }
    }

    /// <summary>
    /// Joins the stage's respawn groups and keeps the first row for each character: groups with
    /// characters 1, 2 and 2, 3 give 1, 2, 3. A group without data adds nothing.
    /// </summary>
    public static List<Character> Of(DesignStage.Data stage) =>
    [
        .. stage._respawnCharacterGroup
            .SelectMany(static group => TableManager.Require<DesignCharacterGroup>().GetData(group) ?? [])
            .DistinctBy(static row => row._characterId)
            .Select(row => row.GetCharacter(stage)),
    ];

    private void SelectCharacterCard(Character monster, DesignStage.Data stage)
    {
        // Goes over all cards, so that the one selected before loses its mark.
        foreach (var card in Node.Require("MonsterCardPosition").AllBelow<ItemCharacterCard>())
        {
            card.Select(card.GetData() == monster);
        }

        UpdateStageDetailInfo(monster, stage);
    }

    private void UpdateStageDetailInfo(Character monster, DesignStage.Data stage)
    {
        // The combat stats are worked out for this stage, but experience and drops come straight
        // from the character's row, which must exist.
        var row = monster.GetDesignCharacter()!;
        Node.Require<BossWindow>("Window").Show(stage, monster._designId);
        Node.SetText("MonsterStat/Name", monster.GetName());
        Node.SetText("MonsterStat/Atk", AttackText, UnitNumberLabel.ConvertUnitText(monster.GetAttack(stage)));
        Node.SetText("MonsterStat/AtkSpeed", AttackSpeedText, $"{monster.GetAttackSpeed(stage):F2}");
        Node.SetText("MonsterStat/HP", HealthText, UnitNumberLabel.ConvertUnitText(monster.GetHp(stage)));
        Node.SetText("MonsterStat/Defense", DefenceText, UnitNumberLabel.ConvertUnitText(monster.GetDefence(stage)));
        Node.SetText("Drop/Exp", ExperienceText, Texts.Count(row._rewardExp));
        Node.Require<RewardRow>("Drop/ItemIconPosition").Show(row._reward);
    }
}
