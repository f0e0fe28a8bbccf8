namespace Brimoth;

/// <summary>The options of a legend; the bonus of the full set follows them.</summary>
public sealed class ContentsRandomOptionViewLegend() : ContentsRandomOptionViewBase(RandomOption.eType.Legend, "Prefab_RandomOption")
{
    protected override int GetFame(int itemId) => LegendManager.Instance.GetLegendFame(itemId);

    protected override Node PlaceHaveLabel() => Grid.AddChild(HaveLabel);
}
