namespace Brimoth;

/// <summary>The list row of a slot's ego piece: locked until the slot's bonus level is high enough, then revealed once.</summary>
public sealed class EgoEquipmentRow : Component
{
    private const int OpensAtText = 20791;

    private DesignEquipment.Data _row = null!;

    public bool IsRevealDue => IsOpen && !EquipmentManager.Instance.IsSaveEgoShow(_row._slot);

    private bool IsOpen => EquipmentManager.Instance.IsOpenEgo(_row._slot);

    public void Init(DesignEquipment.Data row)
    {
        _row = row;
        var bonusName = TableManager.Require<DesignEquipmentBonusLevel>().GetBonusName(row._slot);
        Node.SetText("Off/Label", OpensAtText, Texts.Format(bonusName, row._openBonusLevel));
        Node.SetText("On/Name", Texts.ItemName(row._itemId));
        Node.SetText("On/Story", TableManager.Require<DesignItem>().Require(row._itemId)._description);
    }

    public void Refresh() => Node.SetOn("", IsOpen && !IsRevealDue);

    public void Reveal()
    {
        EquipmentManager.Instance.SaveEgoShow(_row._slot);
        Refresh();
        AnchoredEffect.Play(Node.Require("OpenEffect"), "Prefab_EgoOpenEffect");
    }
}
