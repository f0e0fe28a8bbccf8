/*
 * Spends first on the two kinds of upgrades, then on characteristics, and visits the altar last;
 * the latter two wait for their stages. Upgrades and characteristics work alike: pick the lowest
 * level that qualifies, open its tab, press, and pick again until nothing qualifies or a press
 * fails. The altar gets a single chain of presses per run.
 */
namespace Brimoth.Harness;

/// <summary>The hero's screen: training, power-ups, characteristics and the altar.</summary>
internal sealed class Training(Hands hands) : Errand(hands)
{
    /// <summary>Attack, health and defence come first among the trainings; the others are kept so many levels behind.</summary>
    private const int LastMainTraining = 3;
    /// <summary>
    /// Added to the level of each row with an id above LastMainTraining before comparing: a side
    /// training at level 10 counts as 25, so a main one at level 24 still goes first.
    /// </summary>
    private const int SideTrainingLag = 15;

    private const int MostPresses = 120;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    public override bool SpendsGold => true;

    public override void Run()
    {
        foreach (var kind in (DesignUpgrade.Data.Type[])[DesignUpgrade.Data.Type.Stat, DesignUpgrade.Data.Type.Upgrade])
        {
            // Ends when the training furthest behind can't be paid, even if another could be;
            // otherwise cheap ones would run ahead and upset the balance.
            Hands.Repeat(() => NextUpgrade(kind) is { } row && Open($"{kind}") && Hands.Press($"{row._id}/State/Normal/Use/On"), MostPresses);
        }

        if (Stages.IsOpenCharacteristic())
        {
            Hands.Repeat(RaiseCharacteristic);
        }

        if (Stages.IsOpenAltar() && Open("Altar"))
        {
            Hands.Use("AltarBtn", "CheckAll", "LvUpBtn", "Yes");
        }
    }

    /// <summary>The one that is furthest behind, if it can be paid.</summary>
    private static DesignUpgrade.Data? NextUpgrade(DesignUpgrade.Data.Type kind) =>
        TableManager.Require<DesignUpgrade>().GetDataList(kind)!
            .Where(row => Upgrades.IsOpenUpgrade(row._id) && Upgrades.GetLevel(row._id) < row.MaxLevel())
            .MinBy(row => Upgrades.GetLevel(row._id) + (row._id > LastMainTraining ? SideTrainingLag : 0)) is { } next
        && Upgrades.GetLevel(next._id) is var level
        && Upgrades.CheckConsumeResult(kind, UpgradeRules.GetPrice(next, level, level + 1))
            ? next
            : null;

    /// <summary>
    /// Keeps a popup that is already open and only changes the tab, as this is called before each
    /// press.
    /// </summary>
    private bool Open(string tab) => (Game.IsOpen<PopupCharacter>() || Hands.Open("Menu/Character")) && Hands.Tab(tab);

    private bool RaiseCharacteristic()
    {
        var owned = CharacteristicManager.Instance;
        var next = TableManager.Require<DesignCharacteristic>()._data.Where(row => owned.IsLevelUp(row.id))
            .MinBy(row => owned.GetCharacteristicLevel(row.id));
        // At level 0 the characteristic has to be learned, which is a different button from the
        // one that raises it.
        return next is not null && Open("Characteristic")
            && Hands.Use($"{next.id}/{next.id}", owned.GetCharacteristicLevel(next.id) == 0 ? "LearnBtn" : "LvUpBtn");
    }
}
