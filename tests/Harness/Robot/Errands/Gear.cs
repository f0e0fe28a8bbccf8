/*
 * Visits each open slot with something to gain, merges there, improves the best held piece and
 * then levels the bargains; artifacts follow on the collection screen. The static checks on the
 * equipment manager decide both whether a screen is opened and when the repeated presses end, so a
 * change to one of them affects both.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Harness;

/// <summary>Merges spare pieces, wears the best of each slot and levels it. Artifacts count by being owned.</summary>
internal sealed class Gear(Hands hands) : Errand(hands)
{
    /// <summary>A level is bought when it takes no more than this share of the gold: training wants the rest.</summary>
    private const double GoldShare = 0.15;

    private static EquipmentManager Manager => EquipmentManager.Instance;

    public override bool SpendsGold => true;

    public override void Run()
    {
        (Slot Slot, bool IsOpen)[] slots =
            [(Slot.Weapon, true), (Slot.Armor, true), (Slot.Accessory, Stages.IsOpenAccessory()), (Slot.Charm, Stages.IsOpenCharm())];
        // HasWork is asked when a slot's turn comes, so it sees the gold that earlier slots have
        // left.
        foreach (var (slot, _) in slots.Where(entry => entry.IsOpen && HasWork(entry.Slot)))
        {
            if ((Game.IsOpen<PopupEquipment>() || Hands.Open("Menu/Equipment")) && Hands.Tab($"{slot}"))
            {
                Hands.Use("UpgradeAll");
                // The best piece is looked up only after the merge, which may have produced a
                // better one.
                Improve(Best(slot));
                Hands.Repeat(() => Rows(slot).Find(Manager.IsBargain) is { } row && RaiseToLast(row));
            }
        }

        if (Stages.IsOpenDungeon() && Hands.Open("Menu/Collection") && Hands.Tab("Artifact"))
        {
            Summons.UseTickets(Hands);
            Hands.Use("UpgradeAll");
            // Unlike Best, this takes the first held artifact in table order whose level is
            // affordable, and only that one per run.
            Improve(Rows(Slot.Artifact).Find(row => Manager.IsHeld(row._itemId) && CanLevel(row)));
        }
    }

    private static List<DesignEquipment.Data> Rows(Slot slot) => TableManager.Require<DesignEquipment>().FindSlotList(slot)!;

    /// <summary>
    /// Relies on the table listing a slot's pieces from worst to best.
    /// </summary>
    private static DesignEquipment.Data? Best(Slot slot) => Rows(slot).FindLast(row => Manager.IsHeld(row._itemId));

    private static bool HasWork(Slot slot) =>
        Rows(slot).Exists(row => Manager.IsReadyToUpgrade(row) || Manager.IsBargain(row)) || (Best(slot) is { } best && (!Manager.IsEquip(best._itemId) || CanGrow(best)));

    /// <summary>
    /// Charms grow by enchanting alone; other pieces by a level or, at their highest level, by
    /// expanding.
    /// </summary>
    private static bool CanGrow(DesignEquipment.Data row) => row.IsCharm()
        ? Manager.GetNextDesignEnchant(row._itemId) is { } step && CheckConsume.CheckConsumeResult(step._needItem)
        : CanLevel(row) || CanExpand(row);

    /// <summary>
    /// With 10,000 gold a level may cost up to 1,500.
    /// </summary>
    private static bool CanLevel(DesignEquipment.Data row) => !Manager.IsMaxLevel(row._itemId)
        && row.GetLevelUpCost(Manager.GetEquipment(row._itemId), Manager.GetEquipmentLevel(row._itemId))
            <= GoldShare * Count(row._needItemType);

    private static bool CanExpand(DesignEquipment.Data row) => Manager.IsMaxLevel(row._itemId)
        && Manager.GetNextExpandLevel(row._itemId) is { } step && CheckConsume.CheckConsumeResult(step._needItem);

    private bool RaiseToLast(DesignEquipment.Data row) => Hands.Visit(Find($"ItemCardPosition/{row._id}"),
        () => Hands.Repeat(() => Manager.IsBargain(row) && Hands.Press("Buttons/LvUpBtn")));

    private void Improve(DesignEquipment.Data? row)
    {
        if (row is null)
        {
            return;
        }

        Hands.Visit(Find($"ItemCardPosition/{row._id}"), () =>
        {
            Hands.Use("Buttons/EquipBtn");
            if (row.IsCharm())
            {
                Hands.Repeat(() => CanGrow(row) && Hands.Use("Buttons/Enchant", "Normal/Upgrade"), most: 2);
                return;
            }

            // CanExpand needs the highest level and CanLevel rules it out, so at most one of them
            // holds, and each turn chooses anew.
            Hands.Repeat(() => CanExpand(row) ? Hands.Use("ExpandBtn", "Expand") : CanLevel(row) && Hands.Press("Buttons/LvUpBtn"));
        });
    }
}
