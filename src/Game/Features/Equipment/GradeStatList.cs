namespace Brimoth;

/// <summary>A list of bonuses by step, each reached or locked ("Equipment/GradeStats").</summary>
public sealed class GradeStatList : Component
{
    public void Show(IReadOnlyList<Line> lines) => Node.Require<RowList>().Recycle(lines, (row, line) =>
    {
        row.SetText("GradeLabel", line.Step);
        row.SetOn("", line.IsReached).SetText("StatLabel", TableManager.GetContentsFunctionDesc(line.Bonuses));
        if (line.Color is { } color)
        {
            row.SetColor("GradeLabel/BG", color);
        }
    });

    /// <param name="Color">Of the step's tag; null keeps the template's.</param>
    public sealed record Line(string Step, List<ContentsFunctionData> Bonuses, bool IsReached, Color? Color = null);
}
