/*
 * Writes a condition as text from its DesignCriteria row, the required value and up to two
 * condition numbers. Describe chooses the arguments by the row's argument count and, for a few
 * types, by its id. It may throw, since the public overload that calls it logs the exception and
 * returns an empty text.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>The texts of conditions.</summary>
public sealed partial class TableManager
{
    private const int LowestItemGrade = 1;

    /// <summary>
    /// An empty condition list passes 0, which Describe treats as no condition.
    /// </summary>
    public static string GetCriteriaDesc(CriteriaData criteria) => Get<DesignCriteria>()?.GetData(criteria._type) is { } row
        ? GetCriteriaDesc(row, criteria._value, criteria._conditionList.FirstOrDefault(), 0)
        : "";

    /// <summary>Never throws: a failure is logged, and the text is empty.</summary>
    public static string GetCriteriaDesc(DesignCriteria.Data row, long value, int condition1, int condition2)
    {
        var text = "";
        try
        {
            text = Describe(row, value, condition1, condition2);
        }
        catch (Exception e)
        {
            Log.Error($"GetCriteriaDesc Exception {row._replaceDescription}\n{e.Message}");
        }

        // Also reached after an exception, so such a failure is logged twice.
        if (text.Length == 0)
        {
            Log.Error($"GetCriteriaDesc Null {row._id}");
        }

        return text;
    }

    private static string Describe(DesignCriteria.Data row, long value, int condition1, int condition2)
    {
        if (row._anyGradeDescription > 0 && condition1 == LowestItemGrade)
        {
            return Texts.Format(row._anyGradeDescription, value);
        }

        var text = row._replaceDescription;
        // Wraps beyond the int range: 4294967297 becomes 1. The three-argument case passes the
        // full value instead.
        var count = unchecked((int)value);
        switch (row.GetNeedArgCount(), (TYPE)row._id)
        {
            // Returned unformatted, so doubled braces stay doubled.
            case (0, _):
                return text;
            case (1, TYPE.Buy_ShopCategory):
                var tab = Require<DesignShopCategory>().GetActiveCategoryGroup(0, false, ShopManager.Instance).Find(t => t._group == condition1);
                return tab is null ? "" : Fill(Texts.Get(tab._name));
            case (1, TYPE.Buy_ShopItem):
                var product = DesignCriteria.RequireRow(Get<DesignShop>()?.GetData(condition1), "product", condition1);
                return Fill(product.GetShopItemName());
            case (1, TYPE.StageClear_Target2):
                // The replacement follows formatting, so the text must hold {{worldValue}}:
                // formatting reduces it to single braces, and would throw on a single-braced one.
                return Get<DesignStage>()?.GetData(condition1) is { } stage
                    ? Fill(Texts.Get(stage._name)).Replace("{worldValue}", stage.GetWorldName(), StringComparison.Ordinal)
                    : "";
            case (1, TYPE.Pet_Get):
                return Fill(Texts.Get(DesignCriteria.RequireRow(Get<DesignPet>()?.GetData(condition1), "pet", condition1).name));
            case (1, _):
                // Without a condition the value takes its place: condition 0 and value 5 show 5,
                // condition 3 shows 3.
                return Fill(row.ToStringArg(0, condition1 < 1 ? count : condition1));
            case (2, TYPE.Skin_RandomOption_Target or TYPE.Skin_FameUp_Target2):
                var legend = DesignCriteria.RequireRow(Get<DesignLegend>()?.GetData(condition1), "legend", condition1);
                return Fill(count, Texts.Get(legend._name));
            case (2, _):
                return Fill(row.ToStringArg(0, count), row.ToStringArg(1, condition1 < 1 ? count : condition1));
            case (3, _):
                // Conditions 4 and 0 fill both places from 4.
                return Fill(value, row.ToStringArg(1, condition1), row.ToStringArg(2, condition2 < 1 ? condition1 : condition2));
            default:
                return "";
        }

        // A placeholder numbered beyond the arguments given throws a FormatException.
        string Fill(params ReadOnlySpan<object?> arguments) => string.Format(PluralFormatter.Instance, text, arguments);
    }
}
