namespace Brimoth;

/// <summary>The list row of a slot's ego piece: locked until the slot's bonus level is high enough, then revealed once.</summary>
public sealed class EgoEquipmentRow : Component
{
    private const int OpensAtText = 20791;
    private const int UpgradeText = 46195;

    private DesignEquipment.Data _row = null!;

    public bool IsRevealDue => IsOpen && !EquipmentManager.Instance.IsSaveEgoShow(_row._slot);

    private bool IsOpen => EquipmentManager.Instance.IsOpenEgo(_row._slot);

    public void Init(DesignEquipment.Data row)
    {
        _row = row;
        var bonusName = TableManager.Require<DesignEquipmentBonusLevel>().GetBonusName(row._slot);
        Node.SetText("Off/Label", OpensAtText, Texts.Format(bonusName, row._openBonusLevel));
        Node.SetText("On/Name", Texts.ItemName(row._itemId));
    }

    /// <summary>Until it is owned, its story is how to get it.</summary>
    public void Refresh()
    {
        Node.SetOn("", IsOpen && !IsRevealDue);
        Node.SetText("On/Story", EquipmentManager.Instance.IsHeld(_row._itemId) || _row.GetNext(-1) is not { } below
            ? Texts.Get(TableManager.Require<DesignItem>().Require(_row._itemId)._description)
            : Texts.Format(UpgradeText, Texts.ItemName(below._itemId)));
    }

    public void Reveal()
    {
        EquipmentManager.Instance.SaveEgoShow(_row._slot);
        Refresh();
        AnchoredEffect.Play(Node.Require("OpenEffect"), "Prefab_EgoOpenEffect");
    }
}
