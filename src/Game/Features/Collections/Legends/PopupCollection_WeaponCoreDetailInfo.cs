namespace Brimoth;

/// <summary>The details of a weapon core, with a preview of its attack effect.</summary>
public sealed class PopupCollection_WeaponCoreDetailInfo() : PopupLegendDetailBase("Prefab_WeaponCoreGetEffect")
{
    private const int StoryText = 821003;

    protected override void ShowGrowth()
    {
        Node.Require<WeaponCorePreview>("Preview").SetCore(Row);
        Node.Require<BonusLines>("Bonuses").Show(Row.GetContentsFunction(Legends.GetLegendLevel(Row._id)));
        Node.SetText("Header/Description", StoryText);
        if (Owned is not null)
        {
            Header.ShowLevel("", "");
        }
    }
}
