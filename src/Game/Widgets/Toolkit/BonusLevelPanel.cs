namespace Brimoth;

/// <summary>A bonus that grows in levels with the points of a whole collection: "LvLabel", "StatLabel" and the bar "Gauge".</summary>
public static class BonusLevelPanel
{
    private const int PointsText = 20837;

    /// <param name="levelStart">The points at which the level began.</param>
    /// <param name="levelEnd">The points at which the next one begins; null at the highest level.</param>
    public static void Show(Node panel, string title, List<ContentsFunctionData> bonuses, long points, long levelStart, long? levelEnd)
    {
        panel.SetText("LvLabel", title);
        panel.SetText("StatLabel", TableManager.GetContentsFunctionDesc(bonuses));
        panel.SetGauge("Gauge", points - levelStart, levelEnd - levelStart ?? 0);
        panel.SetText("Gauge", levelEnd is null ? Texts.Get(Texts.TopLevel) : Texts.Format(PointsText, points, levelEnd));
    }
}
