/*
 * Holds the level and fame of one legend and finds its table rows, some of them by way of its
 * design row.
 */
namespace Brimoth;

/// <summary>An owned legend.</summary>
public sealed class Legend
{
    public int _legendId;
    public int _level;
    public int _fame;

    // Rows; null when the table has none
    public DesignLegend.Data? GetDesignLegend() => TableManager.Get<DesignLegend>()?.GetData(_legendId);

    public DesignLegendFameUp.Data? GetDesignLegendFameUp() =>
        GetDesignLegend() is { } row ? TableManager.Get<DesignLegendFameUp>()?.GetData(row._fameUpType, _fame) : null;

    public DesignLegendFame.Data? GetDesignLegendFame() => TableManager.Get<DesignLegendFame>()?.GetData(_fame);

    /// <summary>
    /// Without a design row the table is still asked, with grade 0, whereas GetDesignLegendFameUp
    /// returns null at once.
    /// </summary>
    public DesignLegendGrade.Data? GetDesignLegendGrade() =>
        TableManager.Get<DesignLegendGrade>()?.GetData(GetDesignLegend()?._legendGrade ?? 0);
}
