/*
 * Builds a card from its template with Add, which sets the fixed parts, while UpdateInfo redraws
 * what depends on the player's level. The tree and the detail popup both use it, and must call
 * UpdateInfo after Add.
 */
namespace Brimoth;

/// <summary>A node of the characteristic tree: dimmed until it is learned, locked until its prerequisite is met.</summary>
public sealed class CharacteristicCard : Component
{
    public const int LevelText = 819004;

    public DesignCharacteristic.Data Row { get; private set; } = null!;

    public static CharacteristicCard Add(Node parent, int characteristicId)
    {
        var card = parent.AddTemplate("Prefab/Card/", "Prefab_CharacteristicCard").Add<CharacteristicCard>();
        card.Row = TableManager.Require<DesignCharacteristic>().Require(characteristicId);
        card.Node.SetIcon("Image", card.Row._sprite);
        card.Node.SetText("Caption/Name", card.Row.name);
        return card;
    }

    public void UpdateInfo()
    {
        var owned = CharacteristicManager.Instance;
        var level = owned.GetCharacteristicLevel(Row.id);
        // The highest level is recognised by the lack of a row for the one after it.
        var isMax = TableManager.Require<DesignCharacteristicLevel>().GetData(Row.levelUpType, level + 1) is null;
        Node.SetText("Caption/Lv", LevelText, level);
        Node.SetActive("Caption/New", owned.IsLevelUp(Row.id));
        Node.SetActive("Have", level > 0);
        Node.SetActive("Max", isMax);
        Node.SetActive("NotHave", level == 0);
        // Tests level 1 whatever the current level, so the lock tells whether the characteristic
        // can be learned at all; the price plays no part.
        Node.SetActive("NotHave/Lock", CharacteristicRules.FindOpenLevel(Row.id, 1, owned.GetCharacteristicLevel) is null);
    }
}
