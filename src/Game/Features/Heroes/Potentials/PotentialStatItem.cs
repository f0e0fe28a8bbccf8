/*
 * Fills one row with the first bonus of the potential in its slot. PotentialSlot.Init sets the
 * hero and the slot and then calls UpdateView, which looks the row up afresh and has DescribeValue
 * format the number.
 */
using FormatType = Brimoth.DesignContentsFunction.Data.FormatType;

namespace Brimoth;

/// <summary>The bonus of one potential slot, in the colour of its grade.</summary>
public sealed class PotentialStatItem : PotentialSlot
{
    public override void UpdateView()
    {
        var look = Node.SetOn("", Row is not null);
        if (Row is not { _contentsFunctionData: [var bonus, ..] } row)
        {
            return;
        }

        var kind = TableManager.Require<DesignContentsFunction>().Require(bonus._designId);
        look.SetIcon("Icon", kind._sprite);
        look.SetIcon("Icon2", row._iconSprite);
        look.SetText("Name", TableManager.GetContentsFunctionName(bonus));
        look.SetText("Label", DescribeValue(bonus._value, kind._formatType)).Color =
            TableManager.Require<DesignCharacterMagicGrade>().Require(row._magicGrade)._textColor;
    }

    /// <summary>
    /// A value of 0.125 reads 0.125 as Sum, 12.5% as Multiply, and 12.5 without a sign for the
    /// other formats.
    /// </summary>
    public static string DescribeValue(double value, FormatType format) => format switch
    {
        FormatType.Sum => $"{value:0.####}",
        FormatType.Multiply => $"{value:0.##%}",
        _ => $"{value * 100:0.##}",
    };
}
